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
    Vector2 size = Sprite->Size(), corner = Sprite->Pivot() * size;
    Look look{.Mask = pass.Mask, .Side = MaskSide::Shape};
    DrawSprite(pass.Queue, look, *Sprite, {-corner.X, -corner.Y, size.X, size.Y}, SpriteMode::Simple,
               Object().ToWorld(), PackTint(Color::White().WithAlpha(1 - AlphaCutoff)));
}

}  // namespace Engine
