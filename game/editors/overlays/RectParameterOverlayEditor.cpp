#include "game/editors/overlays/RectParameterOverlayEditor.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiLine.h"
#include "game/content/items/DirectionEnum.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/overlays/PointGizmo.h"
#include "game/editors/parameters/ParameterEditors.h"
#include "game/level/cameras/CamerasModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(RectParameterOverlayEditor);

void RectParameterOverlayEditor::Describe(Description<RectParameterOverlayEditor>& fields) {
    fields.Require("Label", &RectParameterOverlayEditor::_label)
        .Require("BoundsRenderer", &RectParameterOverlayEditor::_boundsRenderer)
        .Require("EdgeGizmoTemplate", &RectParameterOverlayEditor::_edgeGizmoTemplate)
        .Require("CornerGizmoTemplate", &RectParameterOverlayEditor::_cornerGizmoTemplate)
        .Require("MotionGizmo", &RectParameterOverlayEditor::_motionGizmo);
}

bool RectParameterOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    _rect = Expect<RectObjectParameter>(parameter, TypeName<RectParameterOverlayEditor>());
    if (!_rect || !TryReadConstraints(parameter)) return false;
    _label->SetText(parameter.Name);
    InitGizmos();
    return true;
}

bool RectParameterOverlayEditor::TryReadConstraints(const ObjectParameter& parameter) {
    ReadConstraint(parameter, ConstraintNames::DirectionLock, _directionLock);
    ReadConstraint(parameter, ConstraintNames::Step, _step);
    ReadConstraint(parameter, ConstraintNames::Min, _min);
    ReadConstraint(parameter, ConstraintNames::Max, _max);
    ReadConstraint(parameter, ConstraintNames::EnableLabel, _showLabel);
    bool isValid = _min >= 0 && _step >= 0 && _step <= _max - _min;
    if (!isValid) LogInvalidConstraints(parameter);
    return isValid;
}

bool RectParameterOverlayEditor::IsGizmoAvailable(Vector2 side) const {
    auto isLocked = [this](DirectionEnum way) { return (_directionLock & static_cast<int>(way)) != 0; };
    if (side == Vector2()) return _directionLock == 0;
    return !(side.X < 0 && isLocked(DirectionEnum::Left)) &&
           !(side.X > 0 && isLocked(DirectionEnum::Right)) &&
           !(side.Y < 0 && isLocked(DirectionEnum::Down)) && !(side.Y > 0 && isLocked(DirectionEnum::Up));
}

void RectParameterOverlayEditor::InitGizmos() {
    _edgeGizmoTemplate->Object().SetActive(false);
    _cornerGizmoTemplate->Object().SetActive(false);
    _motionGizmo->Object().SetActive(false);
    if (IsGizmoAvailable({})) AddGizmo({}, *_motionGizmo);
    constexpr Vector2 Sides[] = {{0, 1}, {1, 0}, {0, -1}, {-1, 0}, {-1, 1}, {1, 1}, {1, -1}, {-1, -1}};
    for (Vector2 side : Sides) {
        if (!IsGizmoAvailable(side)) continue;
        bool isCorner = side.X != 0 && side.Y != 0;
        SceneObject& pattern = (isCorner ? _cornerGizmoTemplate : _edgeGizmoTemplate)->Object();
        AddGizmo(side, Instantiate(pattern, *pattern.Parent(), *_container).Need<PointGizmo>());
    }
}

void RectParameterOverlayEditor::AddGizmo(Vector2 side, PointGizmo& handle) {
    _gizmos.push_back({side, handle});
    handle.SetColor(side == Vector2() ? SelectedColor.WithAlpha(0.2f) : SelectedColor);
    handle.GizmoDragged
        .Subscribe([this, gizmo = _gizmos.back()](Vector2 world) { OnGizmoDrag(gizmo, world); })
        .AddTo(UntilDestroyed);
}

Rect RectParameterOverlayEditor::WorldRect() const {
    Rect rect = _rect->RectValue.Value();
    return {rect.X + Target().X, rect.Y + Target().Y, rect.Width, rect.Height};
}

void RectParameterOverlayEditor::UpdateView() {
    Rect rect = WorldRect();
    Vector2 low = rect.Min(), high = rect.Max(), half{rect.Width / 2, rect.Height / 2};
    _label->Object().SetActive(IsSelected() && _showLabel);
    _label->Object().SetPosition(Vector3(Cameras().WorldToUi(rect.Center())));
    for (const Gizmo& gizmo : _gizmos) {
        gizmo.Handle->Object().SetActive(IsEditable());
        if (IsEditable()) gizmo.Handle->MoveToWorldPosition(rect.Center() + gizmo.Side * half, Cameras());
    }
    _motionGizmo->Area().SetSizeDelta(ToOwn(high) - ToOwn(low));
    _boundsRenderer->Style.StartColor = _boundsRenderer->Style.EndColor = LineColor();
    _boundsRenderer->Points = {ToOwn(low), ToOwn({low.X, high.Y}), ToOwn(high), ToOwn({high.X, low.Y})};
}

void RectParameterOverlayEditor::OnGizmoDrag(const Gizmo& gizmo, Vector2 world) {
    bool isMotion = gizmo.Side == Vector2();
    Vector2 way = world - gizmo.Handle->WorldPosition();
    // An edge moves only away from the middle, or to it.
    if (!isMotion) way = {gizmo.Side.X != 0 ? way.X : 0, gizmo.Side.Y != 0 ? way.Y : 0};
    way = Snap(way, _step);
    if (way == Vector2()) return;
    Rect rect = _rect->RectValue.Value();
    if (isMotion || gizmo.Side.X < 0) rect.X += way.X;
    if (isMotion || gizmo.Side.Y < 0) rect.Y += way.Y;
    rect.Width += gizmo.Side.X * way.X;
    rect.Height += gizmo.Side.Y * way.Y;
    bool isAllowed = std::min(rect.Width, rect.Height) >= _min && std::max(rect.Width, rect.Height) <= _max;
    if (isAllowed) _rect->RectValue.Set(rect);
}

}  // namespace Quarro
