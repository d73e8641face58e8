#include "engine/graphics/TextStyle.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/Sprite.h"

namespace Engine {

void TextLook::Describe(Description<TextLook>& fields) {
    fields.Add("Name", &TextLook::Name)
        .Add("OutlineWidth", &TextLook::OutlineWidth)
        .Add("OutlineColor", &TextLook::OutlineColor)
        .Add("ShadowOffset", &TextLook::ShadowOffset)
        .Add("ShadowColor", &TextLook::ShadowColor);
}

void TextSprites::Describe(Description<TextSprites>& fields) { fields.Add("Sprites", &TextSprites::Sprites); }

void TextStyle::Describe(Description<TextStyle>& fields) {
    fields.Add("Font", &TextStyle::Font)
        .Add("Look", &TextStyle::Look)
        .Add("Sprites", &TextStyle::Sprites)
        .Add("Size", &TextStyle::Size)
        .Add("MinSize", &TextStyle::MinSize)
        .Add("LineSpacing", &TextStyle::LineSpacing)
        .Add("Color", &TextStyle::Color)
        .Add("Align", &TextStyle::Align)
        .Add("Anchor", &TextStyle::Anchor)
        .Add("Bold", &TextStyle::Bold)
        .Add("Italic", &TextStyle::Italic)
        .Add("Wrap", &TextStyle::Wrap)
        .Add("Ellipsis", &TextStyle::Ellipsis)
        .Add("ReadsTags", &TextStyle::ReadsTags);
}

}  // namespace Engine
