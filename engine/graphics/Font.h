#pragma once

#include "engine/data/AssetField.h"
#include "engine/graphics/FontFace.h"

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The files of one family, as named in the system's font folders; "Big.ttc#2" is the third font of a
// collection. Without a bold or italic file, the regular letters are thickened or slanted.
struct FontFamily {
    std::string Regular;
    std::string Bold;
    std::string Italic;
    std::string BoldItalic;
};

// A font asset: a list of families. Each character is drawn with the first family that has it. List big
// families last, so that they are opened only when a text needs them.
class Font {
public:
    Font() = default;
    Font(std::string name, std::vector<FontFamily> families);
    static void Describe(Description<Font>& fields);

    // Returns the asset "fonts/Default", which covers Latin, Greek, Cyrillic, Hindi, Chinese, Japanese and
    // Korean text, and symbols. If it can't be loaded, logs an error and returns a font with fewer letters.
    static std::shared_ptr<const Font> Default();

    const std::string& Name() const { return _name; }
    // Whether this font has every character of the text, without help from the default font.
    bool HasCharacters(std::string_view text) const;

    struct StyledFace {
        const FontFace* Face = nullptr;
        bool Thickened = false;
        bool Slanted = false;
        bool operator==(const StyledFace&) const = default;
    };
    // Chooses the face for a character: from this font or, if it lacks the character, from the default font.
    // If both lack it, returns the first face that can be opened, which draws its sign for a missing
    // character. `Face` is null if no font file can be opened.
    StyledFace FaceFor(char32_t character, bool bold, bool italic) const;

    // How far letters reach above and below the baseline, as positive fractions of the text's size.
    float Ascent() const;
    float Descent() const;

private:
    // The faces of a family: regular, bold, italic, bold italic.
    using Faces = std::array<std::shared_ptr<FontFace>, 4>;
    const std::vector<Faces>& FacesByFamily() const;
    StyledFace FaceInFont(char32_t character, bool bold, bool italic) const;
    static StyledFace FaceInFamily(const Faces& family, bool bold, bool italic);
    const FontFace* First() const;

    std::string _name;
    std::vector<FontFamily> _families;
    mutable std::vector<Faces> _facesByFamily;
};

// Reads a font's address. If the font can't be loaded, logs an error and sets null, which means the default
// font: a missing font mustn't keep a window from opening.
template <>
struct FieldKind<std::shared_ptr<const Font>> {
    static constexpr std::string_view Name = "asset";
    static void Read(std::shared_ptr<const Font>& value, const Json& json, FieldContext&) {
        value = json.IsNull() ? nullptr : Assets::Current().TryLoad<Font>(json.AsText());
    }
    static void Write(const std::shared_ptr<const Font>& value, Json& json, FieldContext&) {
        json = AddressAsJson(value.get());
    }
};

}  // namespace Engine
