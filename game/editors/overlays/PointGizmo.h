#pragma once

#include "engine/flow/Subject.h"
#include "engine/ui/Selectable.h"
#include "game/Namespaces.h"

namespace Quarro {

class CamerasModel;

// A handle on the level, which a finger can draw to another place. It only says where to; whoever owns it
// puts it there.
//
// Its places are in cells, counted from the object to which it belongs. What it is seen by is its `Graphic`;
// the graphic of its own object is as large as a thumb.
class PointGizmo : public ComponentOf<PointGizmo, Selectable> {
public:
    PointGizmo() { Takes = TakesHover | TakesPress | TakesDrag; }
    void Construct(CamerasModel& cameras) { _cameras = &cameras; }

    // `aside` moves what is seen, in canvas units, where it would cover something else.
    void Place(Vector2 place, Vector2 aside = {});
    void SetColor(const Color& color);
    // Others let fingers through to the level.
    void SetDraggable(bool isDraggable);

    // A finger is on it.
    Subject<> Touched;
    // Where the finger wants it. It keeps the spot at which it was grabbed.
    Subject<Vector2> GizmoDragged;

    void OnPressed(const PointerEvent& event) override;
    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;

private:
    CamerasModel* _cameras = nullptr;
    Vector2 _place;
    // From the finger to the handle.
    Vector2 _way;
};

}  // namespace Quarro
