#pragma once

#include "engine/flow/Property.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/Canvas.h"
#include "game/Namespaces.h"

namespace Quarro {

// The cameras of the present scene, for the whole game: what is seen, and the ways between the world, the
// screen (pixels from its lower left corner), the viewport (0 to 1) and the canvas. Without a camera or
// canvas all of them lead to 0.
class CamerasModel {
    Property<Vector2> _worldPosition;
    Property<float> _worldSize{1};
    Property<Rect> _worldCameraRect;
    Property<float> _oneUnitSize{DefaultUnitSize};

public:
    CamerasModel();

    // None between two scenes.
    Property<Ref<Camera>> World;
    // What windows are on. It is seen by a view of its own.
    Property<Ref<Canvas>> UI;

    // Of the world camera. They follow it late in each frame, when it stands where the picture will show it.
    const ReadOnlyProperty<Vector2> WorldPosition = _worldPosition.AsReadOnly();
    // Half the height of what it sees.
    const ReadOnlyProperty<float> WorldSize = _worldSize.AsReadOnly();
    const ReadOnlyProperty<Rect> WorldCameraRect = _worldCameraRect.AsReadOnly();
    // Canvas units that one unit of the world takes.
    const ReadOnlyProperty<float> OneUnitSize = _oneUnitSize.AsReadOnly();

    Vector2 WorldToUi(Vector2 position) const;
    Vector2 UiToWorld(Vector2 position) const;
    Vector2 WorldToScreen(Vector2 worldPoint) const;
    Vector2 WorldToViewport(Vector2 worldPoint) const;
    Vector2 ViewportToWorld(Vector2 viewportPoint) const;
    Vector2 ViewportToUi(Vector2 viewportPoint) const;
    Vector2 ScreenToWorld(Vector2 screenPoint) const;
    Vector2 ScreenToUi(Vector2 screenPoint) const;
    // In the rectangle's own coordinates: its pivot is at 0.
    Vector2 ScreenToRectTransform(const UiRect& rect, Vector2 screenPoint) const;
    bool RectTransformContainsScreenPoint(const UiRect& rect, Vector2 screenPoint) const;

private:
    static constexpr float DefaultUnitSize = 100;

    void Follow();

    Disposables _disposables;
};

}  // namespace Quarro
