/*
 * Converts points between world, viewport and screen using nothing but the view's own fields. One
 * matrix maps the square from -1 to 1 onto the visible part of the world; its inverse is the
 * projection. The pixel rectangle links viewport and screen.
 */
#include "engine/graphics/CameraView.h"

#include <numbers>

namespace Engine {

static constexpr float RadiansPerDegree = std::numbers::pi_v<float> / 180;

Rect CameraView::PixelRect() const {
    return {Viewport.X * ScreenSize.X, Viewport.Y * ScreenSize.Y, Viewport.Width * ScreenSize.X,
            Viewport.Height * ScreenSize.Y};
}

float CameraView::Aspect() const {
    Rect pixels = PixelRect();
    // A viewport without height gives 1 instead of dividing by zero.
    return pixels.Height > 0 ? pixels.Width / pixels.Height : 1;
}

float CameraView::PixelsPerUnit() const {
    // The view is twice `OrthographicSize` high: 720 pixels and a size of 5 give 72 pixels per
    // unit.
    return OrthographicSize > 0 ? PixelRect().Height / (2 * OrthographicSize) : 1;
}

Rect CameraView::WorldRect() const {
    Vector2 halfSize{OrthographicSize * Aspect(), OrthographicSize};
    if (Rotation != 0) {
        // Half the extents of the turned rectangle: 8 by 5 turned by 90 degrees becomes about 5 by
        // 8. The absolute values keep both positive at every angle.
        float cos = std::abs(std::cos(Rotation * RadiansPerDegree));
        float sin = std::abs(std::sin(Rotation * RadiansPerDegree));
        halfSize = {halfSize.X * cos + halfSize.Y * sin, halfSize.X * sin + halfSize.Y * cos};
    }
    return Rect::MinMax(Position - halfSize, Position + halfSize);
}

Matrix CameraView::Projection() const {
    Vector2 halfSize{OrthographicSize * Aspect(), OrthographicSize};
    return Matrix::Compose(Position, Rotation * RadiansPerDegree, halfSize).Inverse();
}

Vector2 CameraView::WorldToViewport(Vector2 world) const {
    // Halving and adding 0.5 takes -1 to 0 and 1 to 1.
    return Projection().TransformPoint(world) / 2 + Vector2{0.5f, 0.5f};
}

Vector2 CameraView::ViewportToWorld(Vector2 viewport) const {
    Vector2 halfSize{OrthographicSize * Aspect(), OrthographicSize};
    return Matrix::Compose(Position, Rotation * RadiansPerDegree, halfSize)
        .TransformPoint(viewport * 2 - Vector2::One());
}

Vector2 CameraView::ViewportToScreen(Vector2 viewport) const {
    Rect pixels = PixelRect();
    return pixels.Min() + viewport * pixels.Size();
}

Vector2 CameraView::ScreenToViewport(Vector2 screen) const {
    Rect pixels = PixelRect();
    if (pixels.Width <= 0 || pixels.Height <= 0) return {};
    return {(screen.X - pixels.X) / pixels.Width, (screen.Y - pixels.Y) / pixels.Height};
}

}  // namespace Engine
