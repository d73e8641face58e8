/*
 * Edits a rectangle with up to nine handles: one for the whole area, four on the sides and four on
 * the corners. A handle's direction, with -1, 0 or 1 on each axis, decides where it sits, which
 * sides it moves and how a drag changes the area. `OnGizmoDrag` stores only areas that pass the
 * limits. `UpdateView` draws from the stored value, so a refused drag moves nothing.
 */
#include "game/editors/overlays/RectParameterOverlayEditor.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"
#include "game/app/values/DirectionEnum.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/records/ContentLimits.h"
#include "game/editors/overlays/PointGizmo.h"
#include "game/editors/parameters/ParameterEditors.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(RectParameterOverlayEditor);

// Returns the sides that the handle with this `Handle::Direction` moves, as `DirectionEnum` flags.
static int MovedSides(Vector2 direction) {
    // Moving the whole area moves every side, so one locked side is enough to rule this out.
    if (direction == Vector2()) return static_cast<int>(DirectionEnum::All);
    DirectionEnum horizontal = direction.X < 0   ? DirectionEnum::Left
                               : direction.X > 0 ? DirectionEnum::Right
                                                 : DirectionEnum::None;
    DirectionEnum vertical = direction.Y < 0   ? DirectionEnum::Down
                             : direction.Y > 0 ? DirectionEnum::Up
                                               : DirectionEnum::None;
    return static_cast<int>(horizontal | vertical);
}

static Vector2 PointOn(const Rect& area, Vector2 direction) {
    // For an area from (0, 0) to (4, 2), the direction (1, 0) gives (4, 1), the middle of the
    // right side.
    return area.Center() + direction * area.Size() / 2;
}

void RectParameterOverlayEditor::Describe(Description<RectParameterOverlayEditor>& fields) {
    fields.Include<OverlayParameterEditor>()
        .Require("GizmoTemplate", &RectParameterOverlayEditor::_gizmoTemplate)
        .Require("MotionGizmo", &RectParameterOverlayEditor::_wholeAreaGizmo);
}

bool RectParameterOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    SceneObject& pattern = _gizmoTemplate->Object();
    pattern.SetActive(false);
    // If a side is locked, this gizmo never joins `_handles`, so nothing else would hide it.
    _wholeAreaGizmo->Object().SetActive(false);
    auto* rect = CastParameter<RectObjectParameter>(parameter, TypeName<RectParameterOverlayEditor>());
    if (!rect) return false;
    int lockedSides = 0;
    ReadConstraint(parameter, ConstraintNames::DirectionLock, lockedSides);
    ReadConstraint(parameter, ConstraintNames::Step, _step);
    ReadConstraint(parameter, ConstraintNames::Min, _min);
    ReadConstraint(parameter, ConstraintNames::Max, _max);
    // The last test also rejects a maximum below the minimum, since the difference is then
    // negative and `_step` is not.
    if (_min < 0 || _step < 0 || _step > _max - _min) {
        LogInvalidConstraints(parameter);
        return false;
    }
    for (Vector2 direction : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 0), Vector2(0, -1), Vector2(-1, 0),
                              Vector2(-1, 1), Vector2(1, 1), Vector2(1, -1), Vector2(-1, -1)}) {
        // Locking the left side leaves out the whole-area handle, the left one and both left
        // corners, so five remain.
        if (lockedSides & MovedSides(direction)) continue;
        bool isWholeArea = direction == Vector2();
        AddHandle(direction, isWholeArea ? *_wholeAreaGizmo : Instantiate(pattern).Need<PointGizmo>());
    }
    _rect = &rect->RectValue;
    return true;
}

void RectParameterOverlayEditor::AddHandle(Vector2 direction, PointGizmo& gizmo) {
    gizmo.GizmoDragged
        .Subscribe([this, direction](Vector2 wantedPosition) { OnGizmoDrag(direction, wantedPosition); })
        .AddTo(UntilDestroyed);
    // Where the handles of two areas overlap, those of the area touched last are in front.
    gizmo.Touched.Subscribe([this] { Object().SetSiblingIndex(Object().Parent()->ChildCount() - 1); })
        .AddTo(UntilDestroyed);
    _handles.push_back({direction, gizmo});
}

void RectParameterOverlayEditor::OnGizmoDrag(Vector2 direction, Vector2 wantedPosition) {
    const Rect& area = _rect->Value();
    // Snaps the motion, not the result, so an area off the grid keeps its offset. With a step of
    // 1, a right side at 2.3 dragged to 3.5 moves by 1, to 3.3.
    Vector2 motion = Snap(wantedPosition - PointOn(area, direction), _step);
    Rect newArea = area;
    if (direction == Vector2()) {
        newArea.X += motion.X;
        newArea.Y += motion.Y;
    } else {
        // On the left or bottom, the size grows against the motion and the origin follows, which
        // keeps the opposite side in place. With X 2 and width 3, moving the left side by -1 gives
        // X 1 and width 4, and the right side stays at 5.
        newArea.Width += direction.X * motion.X;
        newArea.Height += direction.Y * motion.Y;
        if (direction.X < 0) newArea.X += motion.X;
        if (direction.Y < 0) newArea.Y += motion.Y;
    }
    using ContentLimits::ClampToReach;
    // An area out of reach is refused, not clamped, because clamping would shift sides that the
    // handle doesn't move.
    if (ClampToReach(newArea.Min()) != newArea.Min() || ClampToReach(newArea.Size()) != newArea.Size())
        return;
    if (IsSizeAllowed(newArea.Width, area.Width) && IsSizeAllowed(newArea.Height, area.Height))
        _rect->Set(newArea);
}

// Sizes must be within the limits. An area that is already beyond a limit may also get closer to it.
bool RectParameterOverlayEditor::IsSizeAllowed(float size, float currentSize) const {
    // An unchanged size passes, so an area beyond a limit can still be moved. With limits 2 and 5,
    // a size of 8 may shrink to 7 but not grow to 9. The last test refuses negative sizes even
    // when they get closer to the minimum, such as -3 to -2.
    return size == currentSize ||
           ((size >= _min || size > currentSize) && (size <= _max || size < currentSize) && size >= 0);
}

void RectParameterOverlayEditor::UpdateView() {
    const Rect& area = _rect->Value();
    ShowLine({area.Min(), {area.X, area.Max().Y}, area.Max(), {area.Max().X, area.Y}});
    for (const Handle& handle : _handles) PlaceHandle(handle);
}

void RectParameterOverlayEditor::PlaceHandle(const Handle& handle) {
    // The minimum distance between the centres of neighbouring handles, in canvas units: a thumb must be able
    // to pick each one.
    constexpr float MinDistance = 84;
    const Rect& area = _rect->Value();
    const Vector2 size = area.Size() * Cameras().OneUnitSize.Value();
    // A small area has no room for handles on its corners. Those on its sides are enough.
    const bool isCorner = handle.Direction.X != 0 && handle.Direction.Y != 0;
    // Corners need 168 units in both directions, so an area of 200 by 100 shows none.
    const bool hasRoom = !isCorner || std::min(size.X, size.Y) >= 2 * MinDistance;
    handle.Gizmo->Object().SetActive(IsEditable() && hasRoom);
    if (!IsEditable() || !hasRoom) return;
    // Handles of a small area are pushed outwards as if it were 168 units wide and high. At a
    // width of 100, the right handle sits 34 units outside the side, which is 84 from the centre.
    const Vector2 handleAreaSize{std::max(size.X, 2 * MinDistance), std::max(size.Y, 2 * MinDistance)};
    handle.Gizmo->Place(PointOn(area, handle.Direction), handle.Direction * (handleAreaSize - size) / 2);
    // The whole-area handle covers the area itself, but never gets too small to touch.
    if (handle.Direction == Vector2())
        handle.Gizmo->Area().SetSizeDelta({std::max(size.X, MinDistance), std::max(size.Y, MinDistance)});
}

}  // namespace Quarro
