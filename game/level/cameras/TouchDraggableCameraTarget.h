#pragma once

#include "game/input/touch/ScreenTouch.h"
#include "game/level/cameras/DraggableCameraTarget.h"

namespace Quarro {

class CScreenTouch;
class CWorldTouch;

// Lets fingers drag and pinch the view. After a drag, the view glides on for a moment.
class TouchDraggableCameraTarget : public ComponentOf<TouchDraggableCameraTarget, DraggableCameraTarget> {
public:
    static void Describe(Description<TouchDraggableCameraTarget>& fields);

    void Construct(CWorldTouch& worldTouch, CScreenTouch& screenTouch);

    // The view glides only while the square of its speed, in world units per second, is above this.
    float InertiaThreshold = 3;
    // Roughly how many seconds a glide takes to slow down.
    float InertiaSmoothTime = 0.2f;
    bool EnableZoom = true;

    void OnFrame() override;
    void OnDisabled() override { StopDrag(); }

private:
    void ProcessDrag(const DragEvent& drag);
    void Drag(Vector2 previous, Vector2 current, float pressure);
    void StopDrag();
    void MultiTouch(const TwoPoints& points);

    Vector2 _dragPosition;
    Vector2 _dragVelocity;
    Vector2 _dragAcceleration;
    float _fingerDistance = 0;
    bool _isDragging = false;
    bool _hasInertia = false;
};

}  // namespace Quarro
