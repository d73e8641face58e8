/*
 * Chooses the font face that draws each character. Families are tried in order, first the font's
 * own and then those of the default font; within a family, the closest style that opens is taken.
 * Face objects are made from the file names on first use and then kept, while a file itself is
 * opened only when the search reaches it.
 */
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
    // Set only by a successful load, so after a failure the next call tries again.
    static std::shared_ptr<const Font> font;
    if (font) return font;
    try {
        return font = Assets::Current().Load<Font>("fonts/Default");
    } catch (const std::exception& error) {
        static const auto lastResort =
            std::make_shared<Font>("Plain", std::vector<FontFamily>{{"NotoSans-Regular.ttf"}});
        // A static is initialized once, so the error is logged only the first time, although
        // loading is tried again by later calls.
        static const bool isLogged =
            (Log::Error(std::string("The default font is missing: ") + error.what()), true);
        static_cast<void>(isLogged);
        return lastResort;
    }
}

// Builds the faces once: equal sizes mean that the list is complete, so the families must not
// change after the first use. An empty file name leaves null in its slot.
const std::vector<Font::Faces>& Font::FacesByFamily() const {
    if (_facesByFamily.size() == _families.size()) return _facesByFamily;
    for (const FontFamily& family : _families) {
        Faces& faces = _facesByFamily.emplace_back();
        // The order must match the index in `FaceInFamily`, which is 1 for bold plus 2 for italic.
        const std::string* files[] = {&family.Regular, &family.Bold, &family.Italic, &family.BoldItalic};
        for (std::size_t i = 0; i < faces.size(); ++i) {
            if (!files[i]->empty()) faces[i] = FontFace::ForFile(*files[i]);
        }
    }
    return _facesByFamily;
}

Font::StyledFace Font::FaceInFamily(const Faces& family, bool bold, bool italic) {
    // Try the requested face, then the same without italics, then the regular one. If the face found
    // isn't bold or italic as requested, its letters are thickened or slanted.
    for (int faceIndex : {(bold ? 1 : 0) + (italic ? 2 : 0), bold ? 1 : 0, 0}) {
        const FontFace* face = family[static_cast<std::size_t>(faceIndex)].get();
        // Bit 0 of the index stands for bold, bit 1 for italic. If bold italic is requested but
        // only the bold file exists, index 3 is null and index 1 is found: the result is slanted
        // but not thickened.
        if (face && face->TryOpen()) return {face, bold && !(faceIndex & 1), italic && !(faceIndex & 2)};
    }
    return {};
}

Font::StyledFace Font::FaceInFont(char32_t character, bool bold, bool italic) const {
    for (const Faces& family : FacesByFamily()) {
        StyledFace face = FaceInFamily(family, bold, italic);
        // Only the face chosen for the style is asked. If a bold face lacks the character, the
        // search goes on to the next family, even if this family's regular face has it.
        if (face.Face && face.Face->Has(character)) return face;
    }
    return {};
}

Font::StyledFace Font::FaceFor(char32_t character, bool bold, bool italic) const {
    StyledFace face = FaceInFont(character, bold, italic);
    if (face.Face) return face;
    // The reference stays valid because `Default` holds its fonts in static pointers.
    const Font& fallback = *Default();
    face = fallback.FaceInFont(character, bold, italic);
    if (face.Face) return face;
    // Neither font has the character, so any face that opens will do, this font's families first.
    for (const Font* font : {this, &fallback}) {
        for (const Faces& family : font->FacesByFamily()) {
            face = FaceInFamily(family, bold, italic);
            if (face.Face) return face;
        }
    }
    return {};
}

bool Font::HasCharacters(std::string_view text) const {
    while (!text.empty()) {
        char32_t character = TakeCodePoint(text);
        // Control characters such as line breaks need no glyph. Only the regular style is checked.
        if (character >= U' ' && !FaceInFont(character, false, false).Face) return false;
    }
    return true;
}

const FontFace* Font::First() const {
    for (const Faces& family : FacesByFamily()) {
        if (const FontFace* face = FaceInFamily(family, false, false).Face) return face;
    }
    return nullptr;
}

float Font::Ascent() const { return First() ? First()->Ascent() : 1; }
float Font::Descent() const { return First() ? First()->Descent() : 0.3f; }

}  // namespace Engine
