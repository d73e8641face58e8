#include "engine/graphics/SpriteRenderer.h"

#include "engine/graphics/Art.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(SpriteRenderer);

void SpriteRenderer::SetSprite(const std::string& address) {
    _sprite = address.empty() ? nullptr : GetWorld().System<Art>().Get(address);
}

Rect SpriteRenderer::LocalRect() const {
    if (!_sprite) return {};
    Vector2 size = Mode == SpriteMode::Simple ? _sprite->Size() : Size;
    Vector2 pivot = _sprite->Pivot();
    if (FlipX) pivot.X = 1 - pivot.X;
    if (FlipY) pivot.Y = 1 - pivot.Y;
    return {-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y};
}

void SpriteRenderer::Draw(const DrawPass& pass) {
    if (!_sprite || Color.A <= 0) return;
    Matrix toWorld = Object().ToWorld();
    Vector2 size = Mode == SpriteMode::Simple ? _sprite->Size() : Size;
    Vector2 corner = _sprite->Pivot() * size;
    // Mirrored around its pivot.
    if (FlipX) toWorld.A = -toWorld.A, toWorld.B = -toWorld.B;
    if (FlipY) toWorld.C = -toWorld.C, toWorld.D = -toWorld.D;
    DrawSprite(pass.Queue, LookIn(pass), *_sprite, {-corner.X, -corner.Y, size.X, size.Y}, Mode, toWorld,
               PackTint(Color));
}

}  // namespace Engine
