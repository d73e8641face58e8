#pragma once

#include "engine/base/Matrix.h"
#include "engine/base/Rect.h"

namespace Engine {

// The view of a 2D camera, and the conversions between its coordinate systems:
//   world     where things are, in units
//   viewport  (0, 0) to (1, 1) over the camera's part of the screen, from the lower left corner
//   screen    pixels from the lower left corner
// A canvas also has a view, in which world coordinates are positions on the canvas.
struct CameraView {
    Vector2 Position;
    // Degrees, counter-clockwise.
    float Rotation = 0;
    // Half the height of the view, in units.
    float OrthographicSize = 5;
    // The part of the screen that the view fills, from (0, 0) lower left to (1, 1) upper right.
    Rect Viewport{0, 0, 1, 1};
    Vector2 ScreenSize{1280, 720};

    float Aspect() const;
    float PixelsPerUnit() const;
    // Where the viewport lies on the screen, in pixels.
    Rect PixelRect() const;
    // The smallest axis-aligned rectangle that contains the visible part of the world.
    Rect WorldRect() const;

    // Converts world coordinates to those of the graphics card: from -1 to 1 over the viewport.
    Matrix Projection() const;

    Vector2 WorldToViewport(Vector2 world) const;
    Vector2 ViewportToWorld(Vector2 viewport) const;
    Vector2 ViewportToScreen(Vector2 viewport) const;
    Vector2 ScreenToViewport(Vector2 screen) const;
    Vector2 WorldToScreen(Vector2 world) const { return ViewportToScreen(WorldToViewport(world)); }
    Vector2 ScreenToWorld(Vector2 screen) const { return ViewportToWorld(ScreenToViewport(screen)); }

    bool operator==(const CameraView&) const = default;
};

}  // namespace Engine
