/*
 * Places a handle where its owner wants it and turns drags into wanted positions, measured from
 * the offset stored when the drag began.
 */
#include "game/editors/overlays/PointGizmo.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiGraphic.h"
#include "game/app/CamerasModel.h"

namespace Quarro {

REGISTER_COMPONENT(PointGizmo);

void PointGizmo::Place(Vector2 position, Vector2 offset) {
    _position = position;
    Area().SetAnchoredPosition(position * _cameras->OneUnitSize.Value() + offset);
}

void PointGizmo::SetColor(const Color& color) { Graphic->Color = color; }

void PointGizmo::SetDraggable(bool isDraggable) {
    SetInteractable(isDraggable);
    Object().Need<UiGraphic>().CatchesPointer = isDraggable;
}

void PointGizmo::OnPressed(const PointerEvent& event) {
    Selectable::OnPressed(event);
    Touched.Next();
}

void PointGizmo::OnDragBegan(const PointerEvent& event) {
    // Keeps the handle from jumping to the finger. A handle at 3 pressed at world position 10 gets
    // an offset of -7, so a finger at 12 asks for 5.
    _grabOffset = _position - _cameras->UiToWorld(event.PressPosition);
}

void PointGizmo::OnDragged(const PointerEvent& event) {
    if (IsInteractable()) GizmoDragged.Next(_cameras->UiToWorld(event.Position) + _grabOffset);
}

}  // namespace Quarro
