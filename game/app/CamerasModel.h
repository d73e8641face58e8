#pragma once

#include "engine/flow/Property.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/Canvas.h"
#include "game/Namespaces.h"

namespace Quarro {

// The current scene's camera and canvas: what the camera sees, and conversions between the world, the screen
// (pixels from its lower left corner), the viewport (0 to 1) and the canvas. Without a camera or canvas,
// conversions don't throw, but their results mean nothing. App-wide.
class CamerasModel {
    Property<Vector2> _worldPosition;
    Property<float> _worldSize{1};
    Property<Rect> _worldCameraRect;
    Property<float> _oneUnitSize{DefaultUnitSize};

public:
    CamerasModel();

    // The camera that shows the scene's world. Null between two scenes.
    Property<Ref<Camera>> World;
    // The canvas that windows are on.
    Property<Ref<Canvas>> UI;

    // Values of the world camera, updated late in each frame, after the camera has moved.
    const ReadOnlyProperty<Vector2> WorldPosition = _worldPosition.AsReadOnly();
    // Half the height of the camera's view, in world units.
    const ReadOnlyProperty<float> WorldSize = _worldSize.AsReadOnly();
    const ReadOnlyProperty<Rect> WorldCameraRect = _worldCameraRect.AsReadOnly();
    // Canvas units per world unit.
    const ReadOnlyProperty<float> OneUnitSize = _oneUnitSize.AsReadOnly();

    Vector2 WorldToUi(Vector2 position) const;
    Vector2 UiToWorld(Vector2 position) const;
    Vector2 WorldToScreen(Vector2 worldPoint) const;
    Vector2 WorldToViewport(Vector2 worldPoint) const;
    Vector2 ViewportToWorld(Vector2 viewportPoint) const;
    Vector2 ViewportToUi(Vector2 viewportPoint) const;
    Vector2 ScreenToWorld(Vector2 screenPoint) const;
    Vector2 ScreenToUi(Vector2 screenPoint) const;
    // In the rectangle's local coordinates, where its pivot is at 0.
    Vector2 ScreenToRectTransform(const UiRect& rect, Vector2 screenPoint) const;
    bool RectTransformContainsScreenPoint(const UiRect& rect, Vector2 screenPoint) const;

private:
    static constexpr float DefaultUnitSize = 100;

    void Update();

    Disposables _disposables;
};

}  // namespace Quarro
