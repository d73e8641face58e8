#include "engine/graphics/Font.h"

#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"
#include "engine/graphics/RichText.h"

namespace Engine {

REGISTER_ASSET(Font, "fonts");

void Describe(Description<FontFamily>& fields) {
    fields.Add("Regular", &FontFamily::Regular)
        .Add("Bold", &FontFamily::Bold)
        .Add("Italic", &FontFamily::Italic)
        .Add("BoldItalic", &FontFamily::BoldItalic);
}

void Font::Describe(Description<Font>& fields) {
    fields.Add("Name", &Font::_name).Add("Families", &Font::_families);
}

Font::Font(std::string name, std::vector<FontFamily> families)
    : _name(std::move(name)), _families(std::move(families)) {}

std::shared_ptr<const Font> Font::Default() {
    static std::shared_ptr<const Font> font;
    if (font) return font;
    try {
        return font = Assets::Current().Load<Font>("fonts/Default");
    } catch (const std::exception& error) {
        static const auto plain =
            std::make_shared<Font>("Plain", std::vector<FontFamily>{{"NotoSans-Regular.ttf"}});
        static const bool isLogged =
            (Log::Error(std::string("The default font is missing: ") + error.what()), true);
        static_cast<void>(isLogged);
        return plain;
    }
}

const std::vector<Font::Faces>& Font::FacesByFamily() const {
    if (_faces.size() == _families.size()) return _faces;
    for (const FontFamily& family : _families) {
        Faces& faces = _faces.emplace_back();
        const std::string* files[] = {&family.Regular, &family.Bold, &family.Italic, &family.BoldItalic};
        for (std::size_t i = 0; i < faces.size(); ++i) {
            if (!files[i]->empty()) faces[i] = FontFace::Of(*files[i]);
        }
    }
    return _faces;
}

Font::Choice Font::Pick(const Faces& family, bool bold, bool italic) {
    // Tries the requested face, then one that isn't italic, then the regular one. If the face isn't bold or
    // italic as requested, its letters are thickened or slanted.
    for (int kind : {(bold ? 1 : 0) + (italic ? 2 : 0), bold ? 1 : 0, 0}) {
        const FontFace* face = family[static_cast<std::size_t>(kind)].get();
        if (face && face->TryOpen()) return {face, bold && !(kind & 1), italic && !(kind & 2)};
    }
    return {};
}

Font::Choice Font::ChooseOwn(char32_t character, bool bold, bool italic) const {
    for (const Faces& family : FacesByFamily()) {
        Choice choice = Pick(family, bold, italic);
        if (choice.Face && choice.Face->Has(character)) return choice;
    }
    return {};
}

Font::Choice Font::Choose(char32_t character, bool bold, bool italic) const {
    Choice choice = ChooseOwn(character, bold, italic);
    if (choice.Face) return choice;
    const Font& others = *Default();
    choice = others.ChooseOwn(character, bold, italic);
    if (choice.Face) return choice;
    for (const Font* font : {this, &others}) {
        for (const Faces& family : font->FacesByFamily()) {
            choice = Pick(family, bold, italic);
            if (choice.Face) return choice;
        }
    }
    return {};
}

bool Font::HasCharacters(std::string_view text) const {
    while (!text.empty()) {
        char32_t character = TakeCharacter(text);
        if (character >= U' ' && !ChooseOwn(character, false, false).Face) return false;
    }
    return true;
}

const FontFace* Font::First() const {
    for (const Faces& family : FacesByFamily()) {
        if (const FontFace* face = Pick(family, false, false).Face) return face;
    }
    return nullptr;
}

float Font::Ascent() const { return First() ? First()->Ascent() : 1; }
float Font::Descent() const { return First() ? First()->Descent() : 0.3f; }

}  // namespace Engine
