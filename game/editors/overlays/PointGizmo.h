#pragma once

#include "engine/flow/Subject.h"
#include "engine/ui/Selectable.h"
#include "game/Namespaces.h"

namespace Quarro {

class CamerasModel;

// A handle on the level that a finger can drag. It only reports where to; its owner moves it there.
//
// Its positions are in cells, relative to the object that it belongs to. `Graphic` is the visible part. The
// graphic on the handle's own object is the touch area, as large as a thumb.
class PointGizmo : public ComponentOf<PointGizmo, Selectable> {
public:
    PointGizmo() { Takes = TakesHover | TakesPress | TakesDrag; }
    void Construct(CamerasModel& cameras) { _cameras = &cameras; }

    // `aside` shifts it, in canvas units, where it would cover something else.
    void Place(Vector2 place, Vector2 aside = {});
    void SetColor(const Color& color);
    // If it can't be dragged, touches go through it to the level.
    void SetDraggable(bool isDraggable);

    // A finger has gone down on it.
    Subject<> Touched;
    // Where the finger wants it, keeping the spot at which it was grabbed.
    Subject<Vector2> GizmoDragged;

    void OnPressed(const PointerEvent& event) override;
    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;

private:
    CamerasModel* _cameras = nullptr;
    Vector2 _place;
    // Added to the finger's position in the world, gives the handle's.
    Vector2 _grabOffset;
};

}  // namespace Quarro
