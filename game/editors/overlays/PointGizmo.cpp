#include "game/editors/overlays/PointGizmo.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiGraphic.h"
#include "game/level/cameras/CamerasModel.h"

namespace Quarro {

REGISTER_COMPONENT(PointGizmo);

void PointGizmo::Describe(Description<PointGizmo>& fields) {
    fields.Require("Graphics", &PointGizmo::_graphics);
}

void PointGizmo::SetColor(const Color& color) const { _graphics->Color = color; }

void PointGizmo::MoveToWorldPosition(Vector2 world, const CamerasModel& cameras) {
    _cameras = &cameras;
    _worldPosition = world;
    Object().SetPosition(Vector3(cameras.WorldToUi(world)));
}

void PointGizmo::OnDragBegan(const PointerEvent& event) {
    _way = _worldPosition - _cameras->UiToWorld(event.PressedAt);
}

void PointGizmo::OnDragged(const PointerEvent& event) {
    GizmoDragged.Next(_cameras->UiToWorld(event.Position) + _way);
}

}  // namespace Quarro
