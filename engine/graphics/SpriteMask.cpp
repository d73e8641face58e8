#include "engine/graphics/SpriteMask.h"

#include "engine/graphics/Art.h"
#include "engine/graphics/SpriteDrawing.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(SpriteMask);

void SpriteMask::SetSprite(const std::string& address) {
    _sprite = address.empty() ? nullptr : GetWorld().System<Art>().Get(address);
}

void SpriteMask::Draw(const DrawPass& pass) {
    if (!_sprite) return;
    Vector2 size = _sprite->Size(), corner = _sprite->Pivot() * size;
    Look look{.Mask = pass.Mask, .Side = MaskSide::Shape};
    DrawSprite(pass.Queue, look, *_sprite, {-corner.X, -corner.Y, size.X, size.Y}, SpriteMode::Simple,
               Object().ToWorld(), PackTint(Color::White().WithAlpha(1 - AlphaCutoff)));
}

}  // namespace Engine
