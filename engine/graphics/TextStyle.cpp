/*
 * Makes text looks, sprite lists and text styles readable as assets. Each `Describe` pairs the
 * JSON names of the fields with their members. A style inside other JSON goes through
 * `FieldKind<TextStyle>`, which uses the same description but also accepts an address or a base.
 */
#include "engine/graphics/TextStyle.h"

#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/Sprite.h"

namespace Engine {

REGISTER_ASSET(TextLook, "ui/looks");
REGISTER_ASSET(TextStyle, "ui/text");
REGISTER_ASSET(TextSprites, "ui/sprites");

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

const TypeDescription& FieldKind<TextStyle>::Fields() { return DescriptionOf<TextStyle>(); }

// Null leaves the value as it is. The base must be copied before the fields are read, as the
// assignment replaces the whole value: with "Base" and "Size": 60, the style first takes
// everything from the base, then its size becomes 60.
void FieldKind<TextStyle>::Read(TextStyle& value, const Json& json, FieldContext& context) {
    if (json.IsNull()) return;
    const Json* base = json.IsText() ? &json : json.Find("Base");
    if (base) value = *Assets::Current().Load<TextStyle>(base->AsText());
    if (!json.IsText()) Fields().Read(&value, json, context, "Base");
}

// The value doesn't remember which asset it was copied from, so a style read from an address is
// written as fields.
void FieldKind<TextStyle>::Write(const TextStyle& value, Json& json, FieldContext& context) {
    Fields().Write(&value, json, context);
}

}  // namespace Engine
