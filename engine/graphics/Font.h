#pragma once

#include "engine/graphics/FontFace.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A font file; `Index` picks one font from a collection.
struct FontSource {
    std::string File;
    int Index = 0;
};

// The files of one family. Without one for bold or italic, the regular letters are thickened or slanted.
struct FontFamily {
    FontSource Regular;
    FontSource Bold;
    FontSource Italic;
    FontSource BoldItalic;
};

// A font as labels use it: families that stand in for each other. A character is drawn with the first that
// has it, so big ones come last and are opened only when a text needs them.
class Font {
public:
    Font(std::string name, const std::vector<FontFamily>& families);

    // Latin, Greek and Cyrillic letters, Hindi, Chinese, Japanese and Korean.
    static std::shared_ptr<const Font> Default();

    const std::string& Name() const { return _name; }
    // Whether this font itself has every character of the text.
    bool HasCharacters(std::string_view text) const;

    struct Choice {
        const FontFace* Face = nullptr;
        bool Thickened = false;
        bool Slanted = false;
        bool operator==(const Choice&) const = default;
    };
    // Who draws this character: this font, else the default one, else the first that can be opened, with its
    // sign for a missing character. No face at all if no font file could be opened.
    Choice Choose(char32_t character, bool bold, bool italic) const;

    float Ascent() const;
    float Descent() const;

private:
    struct Family {
        // Regular, bold, italic, both.
        std::shared_ptr<FontFace> Faces[4];
    };
    Choice ChooseOwn(char32_t character, bool bold, bool italic) const;
    static Choice Pick(const Family& family, bool bold, bool italic);
    const FontFace* First() const;

    std::string _name;
    std::vector<Family> _families;
};

}  // namespace Engine
