#include "game/editors/overlays/CurveParameterOverlayEditor.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLine.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/overlays/CurvePointGizmo.h"
#include "game/editors/parameters/ParameterEditors.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CurveParameterOverlayEditor);

void CurveParameterOverlayEditor::Describe(Description<CurveParameterOverlayEditor>& fields) {
    fields.Require("PointGizmoTemplate", &CurveParameterOverlayEditor::_pointGizmoTemplate)
        .Require("CurveRenderer", &CurveParameterOverlayEditor::_curveRenderer);
}

bool CurveParameterOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    _pointGizmoTemplate->Object().SetActive(false);
    _curve = Expect<CurveObjectParameter>(parameter, TypeName<CurveParameterOverlayEditor>());
    return _curve && TryReadConstraints(parameter);
}

bool CurveParameterOverlayEditor::TryReadConstraints(const ObjectParameter& parameter) {
    int directions = 255;
    ReadConstraint(parameter, ConstraintNames::Min, _minPoints);
    ReadConstraint(parameter, ConstraintNames::Max, _maxPoints);
    ReadConstraint(parameter, ConstraintNames::DirectionLock, directions);
    ReadConstraint(parameter, ConstraintNames::Step, _step);
    ReadConstraint(parameter, ConstraintNames::LockStart, _lockStart);
    ReadConstraint(parameter, ConstraintNames::LockEnd, _lockEnd);
    _maxPoints = std::min(_maxPoints, MostPoints);
    bool isValid =
        _maxPoints > 1 && _minPoints > 0 && _maxPoints >= _minPoints && directions != 0 && _step >= 0;
    if (!isValid) LogInvalidConstraints(parameter);
    return isValid;
}

const std::vector<Vector2>& CurveParameterOverlayEditor::Points() const {
    return _curve->CurveValue.Value().GetPoints();
}

void CurveParameterOverlayEditor::SetPoints(std::vector<Vector2> points) {
    _curve->CurveValue.Set(Paths::Curve(std::move(points)));
}

bool CurveParameterOverlayEditor::SnapCurvePoints() {
    std::vector<Vector2> points = Points();
    for (Vector2& point : points) point = Snap(point, _step);
    Paths::Curve snapped(std::move(points));
    if (snapped == _curve->CurveValue.Value()) return false;
    _curve->CurveValue.Set(snapped);
    return true;
}

void CurveParameterOverlayEditor::UpdateView() {
    // Then this runs again, with the new ones.
    if (SnapCurvePoints()) return;
    UpdateGizmos();
    constexpr float Opacity = 0.5f;
    _curveRenderer->Style.StartColor = _curveRenderer->Style.EndColor = LineColor().WithAlpha(Opacity);
    _curveRenderer->Points.clear();
    for (Vector2 point : Points()) _curveRenderer->Points.push_back(ToOwn(Target() + point));
}

void CurveParameterOverlayEditor::UpdateGizmos() {
    while (IsSelected() && _gizmos.size() < Points().size()) AddGizmo();
    for (int i = 0; i < static_cast<int>(_gizmos.size()); ++i) {
        CurvePointGizmo& gizmo = *_gizmos[static_cast<std::size_t>(i)];
        bool isShown = IsSelected() && i < Count();
        gizmo.Object().SetActive(isShown);
        if (!isShown) continue;
        gizmo.MoveToWorldPosition(Target() + Points()[static_cast<std::size_t>(i)], Cameras());
        gizmo.SetEnabled(IsEditable() && !IsLocked(i));
        bool isFreeEnd = IsEditable() && ((i == 0 && !_lockStart) || (i == Count() - 1 && !_lockEnd));
        gizmo.CanAdd.Set(isFreeEnd && Count() < _maxPoints);
        gizmo.CanRemove.Set(isFreeEnd && Count() > _minPoints);
    }
}

bool CurveParameterOverlayEditor::IsLocked(int index) const {
    return (index == 0 && _lockStart) || (index == Count() - 1 && _lockEnd);
}

void CurveParameterOverlayEditor::AddGizmo() {
    SceneObject& pattern = _pointGizmoTemplate->Object();
    auto& gizmo = Instantiate(pattern, *pattern.Parent(), *_container).Need<CurvePointGizmo>();
    int index = static_cast<int>(_gizmos.size());
    _gizmos.push_back(gizmo);
    gizmo.SetColor(SelectedColor);
    gizmo.GizmoDragged.Subscribe([this, index](Vector2 world) { OnGizmoDrag(index, world); })
        .AddTo(UntilDestroyed);
    gizmo.AddCommand.Subscribe([this, index] { OnGizmoAdd(index); }).AddTo(UntilDestroyed);
    gizmo.RemoveCommand.Subscribe([this, index] { OnGizmoRemove(index); }).AddTo(UntilDestroyed);
}

void CurveParameterOverlayEditor::OnGizmoAdd(int index) {
    Paths::Curve curve = _curve->CurveValue.Value();
    index == 0 && Count() > 1 ? curve.ExtendStart() : curve.ExtendEnd();
    _curve->CurveValue.Set(curve);
}

void CurveParameterOverlayEditor::OnGizmoRemove(int index) {
    std::vector<Vector2> points = Points();
    points.erase(points.begin() + index);
    SetPoints(std::move(points));
}

void CurveParameterOverlayEditor::OnGizmoDrag(int index, Vector2 world) {
    std::vector<Vector2> points = Points();
    points[static_cast<std::size_t>(index)] = Snap(world - Target(), _step);
    SetPoints(std::move(points));
}

}  // namespace Quarro
