#pragma once

#include "engine/flow/Subject.h"
#include "engine/ui/Selectable.h"
#include "game/Namespaces.h"

namespace Quarro {

class CamerasModel;

// A draggable handle, shown on the level. The handle doesn't move by itself: it sends `GizmoDragged`, and its
// owner calls `Place`.
//
// Positions are in cells, relative to the level object that the handle belongs to. The visible knob is
// `Selectable::Graphic`. The touch area is the larger, invisible graphic on the handle's own object.
class PointGizmo : public ComponentOf<PointGizmo, Selectable> {
public:
    PointGizmo() { AcceptedInput = TakesHover | TakesPress | TakesDrag; }
    void Construct(CamerasModel& cameras) { _cameras = &cameras; }

    // Moves the handle to `position`. `offset` is added to that, in canvas units, so that handles don't cover
    // each other.
    void Place(Vector2 position, Vector2 offset = {});
    void SetColor(const Color& color);
    // While the handle can't be dragged, touches go through it to the level.
    void SetDraggable(bool isDraggable);

    // A finger has gone down on the handle.
    Subject<> Touched;
    // The position to which the handle is being dragged.
    Subject<Vector2> GizmoDragged;

    void OnPressed(const PointerEvent& event) override;
    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;

private:
    CamerasModel* _cameras = nullptr;
    Vector2 _position;
    // Added to the finger's position in the world, this gives the handle's new position.
    Vector2 _grabOffset;
};

}  // namespace Quarro
