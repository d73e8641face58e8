/*
 * Lists a glyph's fields under the names used in stored data, so a string renamed here no longer
 * matches assets that were written with the old one.
 */
#include "game/input/glyphs/GlyphContent.h"

#include "engine/data/AssetField.h"
#include "engine/data/Describe.h"
#include "engine/graphics/Sprite.h"

namespace Quarro {

void GlyphContent::Describe(Description<GlyphContent>& fields) {
    fields.Add("Type", &GlyphContent::Type)
        .Add("Char", &GlyphContent::Char)
        .Add("Icon", &GlyphContent::Icon)
        .Add("FlipX", &GlyphContent::FlipX)
        .Add("FlipY", &GlyphContent::FlipY)
        .Add("Rotation", &GlyphContent::Rotation)
        .Add("Offset", &GlyphContent::Offset);
}

}  // namespace Quarro
