#include "engine/graphics/Font.h"

#include "engine/graphics/RichText.h"

namespace Engine {

Font::Font(std::string name, const std::vector<FontFamily>& families) : _name(std::move(name)) {
    for (const FontFamily& family : families) {
        Family& added = _families.emplace_back();
        const FontSource* sources[] = {&family.Regular, &family.Bold, &family.Italic, &family.BoldItalic};
        for (int i = 0; i < 4; ++i) {
            if (!sources[i]->File.empty()) added.Faces[i] = FontFace::Of(sources[i]->File, sources[i]->Index);
        }
    }
}

std::shared_ptr<const Font> Font::Default() {
    static const std::shared_ptr<const Font> font = std::make_shared<Font>(
        "Default",
        std::vector<FontFamily>{{{"NotoSans-Regular.ttf"},
                                 {"NotoSans-Bold.ttf"},
                                 {"NotoSans-Italic.ttf"},
                                 {"NotoSans-BoldItalic.ttf"}},
                                {{"NotoSansDevanagari-Regular.ttf"}, {"NotoSansDevanagari-Bold.ttf"}, {}, {}},
                                {{"NotoSansCJK-Regular.ttc", 2}, {"NotoSansCJK-Bold.ttc", 2}, {}, {}},
                                {{"NotoSansSymbols2-Regular.ttf"}, {}, {}, {}}});
    return font;
}

Font::Choice Font::Pick(const Family& family, bool bold, bool italic) {
    // The nearest set of letters that can be opened; what it lacks is made from it.
    for (int kind : {(bold ? 1 : 0) + (italic ? 2 : 0), bold ? 1 : 0, 0}) {
        const FontFace* face = family.Faces[kind].get();
        if (face && face->IsGood()) return {face, bold && !(kind & 1), italic && !(kind & 2)};
    }
    return {};
}

Font::Choice Font::ChooseOwn(char32_t character, bool bold, bool italic) const {
    for (const Family& family : _families) {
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
        for (const Family& family : font->_families) {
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
    for (const Family& family : _families) {
        if (const FontFace* face = Pick(family, false, false).Face) return face;
    }
    return nullptr;
}

float Font::Ascent() const { return First() ? First()->Ascent() : 1; }
float Font::Descent() const { return First() ? First()->Descent() : 0.3f; }

}  // namespace Engine
