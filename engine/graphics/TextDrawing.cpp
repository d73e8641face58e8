#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/SpriteDrawing.h"
#include "engine/graphics/TextLayout.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Text that has moved is at rest again after this many draws in the same place.
constexpr int RestingDraws = 2;
// Moving text keeps its letter images until they are stretched or shrunk by more than this factor. Beyond
// that, they would look coarse or waste pixels.
constexpr float MaxStretch = 2;

}  // namespace

void TextLayout::Draw(RenderQueue& queue, const Look& look, const Matrix& toWorld, const Color& tint) {
    const CameraView& view = queue.View();
    float scale = view.PixelsPerUnit() * std::sqrt(std::abs(toWorld.Determinant()));
    if (!(scale > 0) || !IsVisible(queue.VisibleRect(), Bounds(), toWorld)) return;
    Matrix transform = toWorld;
    Vector2 onScreen = view.WorldToScreen(toWorld.Point({}));
    transform.X = onScreen.X;
    transform.Y = onScreen.Y;
    bool isFirst = _drawsInSamePlace == 0;
    _drawsInSamePlace = transform == _lastTransform ? std::min(_drawsInSamePlace + 1, RestingDraws) : 1;
    _lastTransform = transform;

    bool isAtRest = isFirst || _drawsInSamePlace >= RestingDraws;
    float stretch = scale / _pixelsPerUnit;
    if (isAtRest || stretch > MaxStretch || stretch < 1 / MaxStretch) SetPixelsPerUnit(scale);

    Matrix aligned = toWorld;
    if (isAtRest && toWorld.B == 0 && toWorld.C == 0 && view.Rotation == 0) {
        Vector2 corner = view.ScreenToWorld({std::round(onScreen.X), std::round(onScreen.Y)});
        aligned.X = corner.X;
        aligned.Y = corner.Y;
    }
    Look textured = look;
    for (const TextMesh& mesh : Meshes()) {
        textured.Texture = mesh.Texture.get();
        queue.AddQuads(textured, mesh.Corners, aligned, tint);
    }
    for (const TextPicture& picture : Pictures()) {
        Color faded = tint.WithAlpha(tint.A * _style.Color.A * _characters[picture.Character].Alpha);
        DrawSprite(queue, look, *picture.Sprite, picture.Area, SpriteMode::Simple, aligned, PackTint(faded));
    }
}

}  // namespace Engine
