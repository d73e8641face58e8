/*
 * Lets the user edit a curve by dragging its points and pressing buttons at its ends.
 * `ConfigureInternal` stores a pointer to the curve's property, and the gizmo callbacks write a
 * changed copy of the curve to it. That change makes the base class call `UpdateView`, which
 * redraws the line and the handles from the stored value. Handles are created when a selected
 * curve first needs them and are then kept, so the handle at an index stands for the point at that
 * index.
 */
#include "game/editors/overlays/CurveParameterOverlayEditor.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/overlays/CurvePointGizmo.h"
#include "game/editors/parameters/ParameterEditors.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CurveParameterOverlayEditor);

void CurveParameterOverlayEditor::Describe(Description<CurveParameterOverlayEditor>& fields) {
    fields.Include<OverlayParameterEditor>().Require("PointGizmoTemplate",
                                                     &CurveParameterOverlayEditor::_pointGizmoTemplate);
}

bool CurveParameterOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    _pointGizmoTemplate->Object().SetActive(false);
    auto* curve = CastParameter<CurveObjectParameter>(parameter, TypeName<CurveParameterOverlayEditor>());
    // `_curve` stays null on failure. That does no harm, because the base class then never
    // subscribes and `UpdateView` isn't called.
    if (!curve || !TryReadConstraints(parameter)) return false;
    _curve = &curve->CurveValue;
    return true;
}

bool CurveParameterOverlayEditor::TryReadConstraints(const ObjectParameter& parameter) {
    // Curves ignore this constraint, except that 0 is invalid.
    int directionLock = 255;
    ReadConstraint(parameter, ConstraintNames::Min, _minPoints);
    ReadConstraint(parameter, ConstraintNames::Max, _maxPoints);
    ReadConstraint(parameter, ConstraintNames::DirectionLock, directionLock);
    ReadConstraint(parameter, ConstraintNames::Step, _step);
    ReadConstraint(parameter, ConstraintNames::LockStart, _lockStart);
    ReadConstraint(parameter, ConstraintNames::LockEnd, _lockEnd);
    // The cap comes before the check, so the limits are compared as they will be used. A maximum
    // of 50 becomes 20, and a minimum of 25 then makes the constraints invalid.
    _maxPoints = std::min(_maxPoints, MaxPoints);
    bool isValid =
        _maxPoints > 1 && _minPoints > 0 && _maxPoints >= _minPoints && directionLock != 0 && _step >= 0;
    if (!isValid) LogInvalidConstraints(parameter);
    return isValid;
}

bool CurveParameterOverlayEditor::SnapCurvePoints() {
    std::vector<Vector2> points = _curve->Value().GetPoints();
    for (Vector2& point : points) point = Snap(point, _step);
    Paths::Curve snappedCurve(std::move(points));
    // This ends the recursion with `UpdateView`. With a step of 1, the point (1.3, 2) is stored as
    // (1, 2), and the next run finds nothing to change.
    if (snappedCurve == _curve->Value()) return false;
    _curve->Set(std::move(snappedCurve));
    return true;
}

void CurveParameterOverlayEditor::UpdateView() {
    // Snapping changes the curve, which runs this again.
    if (SnapCurvePoints()) return;
    const std::vector<Vector2>& points = _curve->Value().GetPoints();
    ShowLine(points);
    while (IsSelected() && _gizmos.size() < points.size()) AddGizmo();
    // Goes through the handles, not the points, to hide those left over after a removal. With 5
    // handles and 4 points, the handle at index 4 is hidden.
    for (std::size_t i = 0; i < _gizmos.size(); ++i) {
        bool isShown = IsSelected() && i < points.size();
        _gizmos[i]->Object().SetActive(isShown);
        if (isShown) ShowPoint(i);
    }
    // This must follow the loop, because it reads the canvas positions that `ShowPoint` has just
    // set. For an empty curve, the last index would wrap round to a huge number.
    if (IsSelected() && !points.empty()) PlaceButtons(points);
}

void CurveParameterOverlayEditor::PlaceButtons(const std::vector<Vector2>& points) {
    std::vector<Vector2> occupiedCenters;
    for (std::size_t i = 0; i < points.size(); ++i) occupiedCenters.push_back(_gizmos[i]->Area().Center());
    const std::size_t lastIndex = points.size() - 1;
    // A single point has no neighbour to give a direction, so its buttons go to the right.
    if (lastIndex == 0) return _gizmos[0]->PlaceButtons(Vector2::Right(), occupiedCenters);
    // Subtracting the neighbour gives a vector that points out of the curve. For points (0, 0) and
    // (3, 0), it is (-3, 0) here and (3, 0) at the other end.
    _gizmos[0]->PlaceButtons(points[0] - points[1], occupiedCenters);
    _gizmos[lastIndex]->PlaceButtons(points[lastIndex] - points[lastIndex - 1], occupiedCenters);
}

void CurveParameterOverlayEditor::AddGizmo() {
    const SceneObject& pattern = _pointGizmoTemplate->Object();
    auto& gizmo = Instantiate(pattern).Need<CurvePointGizmo>();
    // The callbacks keep this index for good, so handles must never be reordered or erased from
    // the middle of `_gizmos`.
    const std::size_t index = _gizmos.size();
    gizmo.AddCommand.Subscribe([this, index] { OnGizmoAdd(index); }).AddTo(UntilDestroyed);
    gizmo.RemoveCommand.Subscribe([this, index] { OnGizmoRemove(index); }).AddTo(UntilDestroyed);
    gizmo.GizmoDragged
        .Subscribe([this, index](Vector2 wantedPosition) { OnGizmoDrag(index, wantedPosition); })
        .AddTo(UntilDestroyed);
    _gizmos.push_back(gizmo);
}

void CurveParameterOverlayEditor::ShowPoint(std::size_t index) {
    const std::vector<Vector2>& points = _curve->Value().GetPoints();
    const int count = static_cast<int>(points.size());
    const bool isFirst = index == 0, isLast = index + 1 == points.size();
    // A single point is both the first and the last. If only the start is locked, it can't be
    // dragged, but it still counts as an editable end and can be extended.
    const bool isLocked = (isFirst && _lockStart) || (isLast && _lockEnd);
    const bool isEditableEnd = IsEditable() && ((isFirst && !_lockStart) || (isLast && !_lockEnd));
    CurvePointGizmo& gizmo = *_gizmos[index];
    gizmo.SetColor(StateColor());
    gizmo.Place(points[index]);
    gizmo.SetDraggable(IsEditable() && !isLocked);
    gizmo.CanAdd.Set(isEditableEnd && count < _maxPoints);
    gizmo.CanRemove.Set(isEditableEnd && count > _minPoints);
}

bool CurveParameterOverlayEditor::HasPoint(std::size_t index) const {
    const std::size_t count = _curve->Value().GetPoints().size();
    if (index >= count) {
        Log::Error(Format("Curve gizmo index {0} is out of range! Curve contains {1} points.", index, count));
    }
    return index < count;
}

void CurveParameterOverlayEditor::OnGizmoAdd(std::size_t index) {
    if (!HasPoint(index)) return;
    Paths::Curve extendedCurve = _curve->Value();
    // A single point also has index 0, but it is extended at the end, so it stays the first point.
    index == 0 && extendedCurve.GetPoints().size() > 1 ? extendedCurve.ExtendStart()
                                                       : extendedCurve.ExtendEnd();
    _curve->Set(std::move(extendedCurve));
}

void CurveParameterOverlayEditor::OnGizmoRemove(std::size_t index) {
    if (!HasPoint(index)) return;
    std::vector<Vector2> points = _curve->Value().GetPoints();
    // `CanRemove` requires more than `_minPoints` points, and that is at least 1, so a removal
    // leaves at least one point.
    points.erase(points.begin() + static_cast<std::ptrdiff_t>(index));
    _curve->Set(Paths::Curve(std::move(points)));
}

void CurveParameterOverlayEditor::OnGizmoDrag(std::size_t index, Vector2 wantedPosition) {
    if (!HasPoint(index)) return;
    std::vector<Vector2> points = _curve->Value().GetPoints();
    points[index] = Snap(wantedPosition, _step);
    _curve->Set(Paths::Curve(std::move(points)));
}

}  // namespace Quarro
