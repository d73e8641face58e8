#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/SpriteDrawing.h"
#include "engine/graphics/TextLayout.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Text that has moved is at rest again after this many draws in the same place.
constexpr int DrawsUntilRest = 2;
// Moving text keeps its letter images until they are stretched or shrunk by more than this factor. Beyond
// that, they would look coarse or waste pixels.
constexpr float MaxStretch = 2;

}  // namespace

void TextLayout::Draw(RenderQueue& queue, const DrawOptions& options, const Matrix& toWorld,
                      const Color& tint) {
    const CameraView& view = queue.View();
    float scale = view.PixelsPerUnit() * std::sqrt(std::abs(toWorld.Determinant()));
    if (!(scale > 0) || !IsVisible(queue.VisibleRect(), Bounds(), toWorld)) return;
    Matrix transform = toWorld;
    Vector2 originOnScreen = view.WorldToScreen(toWorld.TransformPoint({}));
    transform.X = originOnScreen.X;
    transform.Y = originOnScreen.Y;
    bool isFirstDraw = _drawsInSamePlace == 0;
    _drawsInSamePlace = transform == _lastTransform ? std::min(_drawsInSamePlace + 1, DrawsUntilRest) : 1;
    _lastTransform = transform;

    bool isAtRest = isFirstDraw || _drawsInSamePlace >= DrawsUntilRest;
    float stretch = scale / _pixelsPerUnit;
    if (isAtRest || stretch > MaxStretch || stretch < 1 / MaxStretch) SetPixelsPerUnit(scale);

    Matrix alignedToWorld = toWorld;
    if (isAtRest && toWorld.B == 0 && toWorld.C == 0 && view.Rotation == 0) {
        Vector2 origin = view.ScreenToWorld({std::round(originOnScreen.X), std::round(originOnScreen.Y)});
        alignedToWorld.X = origin.X;
        alignedToWorld.Y = origin.Y;
    }
    DrawOptions meshOptions = options;
    for (const TextMesh& mesh : Meshes()) {
        meshOptions.Texture = mesh.Texture.get();
        queue.AddQuads(meshOptions, mesh.Corners, alignedToWorld, tint);
    }
    for (const PlacedSprite& sprite : Sprites()) {
        Color spriteTint = tint.WithAlpha(tint.A * _style.Color.A * _characters[sprite.Character].Alpha);
        DrawSprite(queue, options, *sprite.Sprite, sprite.Area, SpriteMode::Simple, alignedToWorld,
                   PackTint(spriteTint));
    }
}

}  // namespace Engine
