/*
 * Draws a sprite as a shape for the pass's mask instead of as a visible picture, placed around its
 * pivot by the object's matrix.
 */
#include "engine/graphics/SpriteMask.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteDrawing.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(SpriteMask);

void SpriteMask::Describe(Description<SpriteMask>& fields) {
    fields.Add("Sprite", &SpriteMask::Sprite).Add("AlphaCutoff", &SpriteMask::AlphaCutoff);
}

void SpriteMask::Draw(const DrawPass& pass) {
    if (!Sprite) return;
    Vector2 size = Sprite->Size(), pivot = Sprite->Pivot() * size;
    DrawOptions options{.Mask = pass.Mask, .MaskRole = MaskRole::Shape};
    // The tint's opacity carries the cutoff: the default of 0.2 gives an opacity of 0.8.
    DrawSprite(pass.Queue, options, *Sprite, {-pivot.X, -pivot.Y, size.X, size.Y}, SpriteMode::Simple,
               Object().LocalToWorld(), PackTint(Color::White().WithAlpha(1 - AlphaCutoff)));
}

}  // namespace Engine
