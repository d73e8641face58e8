/*
 * Places a sprite around its pivot at its object and hands it to `DrawSprite`. `LocalRect` and
 * `Draw` reach the same area in different ways: the first mirrors the pivot, the second mirrors
 * the matrix. A change to how one handles size, pivot or flipping has to be made in the other as
 * well.
 */
#include "engine/graphics/SpriteRenderer.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteDrawing.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(SpriteRenderer);

void SpriteRenderer::Describe(Description<SpriteRenderer>& fields) {
    fields.Include<Drawable>()
        .Add("Sprite", &SpriteRenderer::Sprite)
        .Add("FlipX", &SpriteRenderer::FlipX)
        .Add("FlipY", &SpriteRenderer::FlipY)
        .Add("Mode", &SpriteRenderer::Mode)
        .Add("Size", &SpriteRenderer::Size);
}

Rect SpriteRenderer::LocalRect() const {
    if (!Sprite) return {};
    Vector2 size = Mode == SpriteMode::Simple ? Sprite->Size() : Size;
    Vector2 pivot = Sprite->Pivot();
    // A sprite 4 units wide with its pivot at 0.25 covers -1 to 3. Flipped, the pivot counts as
    // 0.75, and it covers -3 to 1.
    if (FlipX) pivot.X = 1 - pivot.X;
    if (FlipY) pivot.Y = 1 - pivot.Y;
    return {-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y};
}

bool SpriteRenderer::IsInView() const {
    return IsActive() && Sprite && Color.A > 0 &&
           GetWorld().System<RenderSystem>().IsInView(Object(), LocalRect());
}

void SpriteRenderer::Draw(const DrawPass& pass) {
    if (!Sprite || Color.A <= 0) return;
    Matrix toWorld = Object().LocalToWorld();
    Vector2 size = Mode == SpriteMode::Simple ? Sprite->Size() : Size;
    Vector2 pivot = Sprite->Pivot() * size;
    // Flipping mirrors the sprite around its pivot.
    if (FlipX) toWorld.A = -toWorld.A, toWorld.B = -toWorld.B;
    if (FlipY) toWorld.C = -toWorld.C, toWorld.D = -toWorld.D;
    // Uses the unflipped pivot, as the matrix already mirrors. With `LocalRect` here, a flipped
    // sprite would be moved twice.
    Rect area{-pivot.X, -pivot.Y, size.X, size.Y};
    // Most sprites of a large world are out of view. Skip the slower `MakeDrawOptions` for those.
    if (!IsVisible(pass.Queue.VisibleRect(), area, toWorld)) return;
    DrawSprite(pass.Queue, MakeDrawOptions(pass), *Sprite, area, Mode, toWorld, PackTint(Color));
}

}  // namespace Engine
