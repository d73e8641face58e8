#pragma once

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/data/FieldKind.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Font;
class Sprite;

// An outline or a shadow around the letters, or both. An asset that text styles can share. Lengths are
// fractions of the text's size: 0.05 is 2 units on a text of size 40.
struct TextLook {
    std::string Name;
    float OutlineWidth = 0;
    Color OutlineColor = Color::Black();
    Vector2 ShadowOffset;
    // If transparent, there is no shadow.
    Color ShadowColor = Color::Transparent();

    static void Describe(Description<TextLook>& fields);
};

NAMED_ENUM(TextAlign, Left, Center, Right)
NAMED_ENUM(TextAnchor, Top, Middle, Bottom)

// Sprites that a text can show among its letters: "<sprite=0>" shows the first. An asset.
struct TextSprites {
    std::vector<std::shared_ptr<Sprite>> Sprites;

    static void Describe(Description<TextSprites>& fields);
};

// The font, size, colour and arrangement of a text. Sizes are in canvas units for a text on a canvas, and in
// world units for one in the world.
//
// A style can also be an asset. Where JSON needs a style, it can give the asset's address:
//     "Style": "ui/text/Title"
// or take the asset as a base and change some of its fields:
//     "Style": {"Base": "ui/text/Title", "Size": 60}
struct TextStyle {
    std::shared_ptr<const Engine::Font> Font;
    std::shared_ptr<const TextLook> Look;
    std::shared_ptr<const TextSprites> Sprites;
    // The font's em: roughly the height from the top of the highest letters to the bottom of the lowest.
    float Size = 32;
    // If above 0, text that doesn't fit its box is shrunk, but never below this size.
    float MinSize = 0;
    float LineSpacing = 1;
    Engine::Color Color;
    TextAlign Align = TextAlign::Left;
    TextAnchor Anchor = TextAnchor::Top;
    bool Bold = false;
    bool Italic = false;
    bool Wrap = true;
    // Whether text that doesn't fit is cut off and ends with "…". If false, it overflows.
    bool Ellipsis = false;
    // Whether tags such as "<b>" are interpreted. Off in text fields.
    bool ReadsTags = true;

    static void Describe(Description<TextStyle>& fields);
    bool operator==(const TextStyle&) const = default;
};

template <>
struct FieldKind<TextStyle> {
    static constexpr std::string_view Name = "text style";
    static const TypeDescription& Fields();
    static void Read(TextStyle& value, const Json& json, FieldContext& context);
    static void Write(const TextStyle& value, Json& json, FieldContext& context);
};

}  // namespace Engine
