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

// Returns the directions that must be unlocked for a handle on this side.
static int DirectionsOf(Vector2 side) {
    if (side == Vector2()) return static_cast<int>(DirectionEnum::All);
    DirectionEnum sideways = side.X < 0   ? DirectionEnum::Left
                             : side.X > 0 ? DirectionEnum::Right
                                          : DirectionEnum::None;
    DirectionEnum upwards = side.Y < 0   ? DirectionEnum::Down
                            : side.Y > 0 ? DirectionEnum::Up
                                         : DirectionEnum::None;
    return static_cast<int>(sideways | upwards);
}

static Vector2 PointOn(const Rect& area, Vector2 side) { return area.Center() + side * area.Size() / 2; }

void RectParameterOverlayEditor::Describe(Description<RectParameterOverlayEditor>& fields) {
    fields.Include<OverlayParameterEditor>()
        .Require("GizmoTemplate", &RectParameterOverlayEditor::_gizmoTemplate)
        .Require("MotionGizmo", &RectParameterOverlayEditor::_wholeAreaGizmo);
}

bool RectParameterOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    SceneObject& pattern = _gizmoTemplate->Object();
    pattern.SetActive(false);
    _wholeAreaGizmo->Object().SetActive(false);
    auto* rect = CastParameter<RectObjectParameter>(parameter, TypeName<RectParameterOverlayEditor>());
    if (!rect) return false;
    int locked = 0;
    ReadConstraint(parameter, ConstraintNames::DirectionLock, locked);
    ReadConstraint(parameter, ConstraintNames::Step, _step);
    ReadConstraint(parameter, ConstraintNames::Min, _min);
    ReadConstraint(parameter, ConstraintNames::Max, _max);
    if (_min < 0 || _step < 0 || _step > _max - _min) {
        LogInvalidConstraints(parameter);
        return false;
    }
    for (Vector2 side : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 0), Vector2(0, -1), Vector2(-1, 0),
                         Vector2(-1, 1), Vector2(1, 1), Vector2(1, -1), Vector2(-1, -1)}) {
        if (locked & DirectionsOf(side)) continue;
        bool isWhole = side == Vector2();
        AddHandle(side, isWhole ? *_wholeAreaGizmo : Instantiate(pattern).Need<PointGizmo>());
    }
    _rect = &rect->RectValue;
    return true;
}

void RectParameterOverlayEditor::AddHandle(Vector2 side, PointGizmo& gizmo) {
    gizmo.GizmoDragged.Subscribe([this, side](Vector2 wanted) { OnGizmoDrag(side, wanted); })
        .AddTo(UntilDestroyed);
    // Where the handles of two areas overlap, those of the area touched last are in front.
    gizmo.Touched.Subscribe([this] { Object().SetSiblingIndex(Object().Parent()->ChildCount() - 1); })
        .AddTo(UntilDestroyed);
    _handles.push_back({side, gizmo});
}

void RectParameterOverlayEditor::OnGizmoDrag(Vector2 side, Vector2 wanted) {
    const Rect& area = _rect->Value();
    Vector2 motion = Snap(wanted - PointOn(area, side), _step);
    Rect next = area;
    if (side == Vector2()) {
        next.X += motion.X;
        next.Y += motion.Y;
    } else {
        next.Width += side.X * motion.X;
        next.Height += side.Y * motion.Y;
        if (side.X < 0) next.X += motion.X;
        if (side.Y < 0) next.Y += motion.Y;
    }
    using ContentLimits::ClampToReach;
    if (ClampToReach(next.Min()) != next.Min() || ClampToReach(next.Size()) != next.Size()) return;
    if (IsSizeAllowed(next.Width, area.Width) && IsSizeAllowed(next.Height, area.Height)) _rect->Set(next);
}

// An area that is already too large may still shrink, and one that is too small may still grow.
bool RectParameterOverlayEditor::IsSizeAllowed(float size, float before) const {
    return size == before ||
           ((size >= _min || size > before) && (size <= _max || size < before) && size >= 0);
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
    const bool isCorner = handle.Side.X != 0 && handle.Side.Y != 0;
    const bool hasRoom = !isCorner || std::min(size.X, size.Y) >= 2 * MinDistance;
    handle.Gizmo->Object().SetActive(IsEditable() && hasRoom);
    if (!IsEditable() || !hasRoom) return;
    const Vector2 handleArea{std::max(size.X, 2 * MinDistance), std::max(size.Y, 2 * MinDistance)};
    handle.Gizmo->Place(PointOn(area, handle.Side), handle.Side * (handleArea - size) / 2);
    if (handle.Side == Vector2())
        handle.Gizmo->Area().SetSizeDelta({std::max(size.X, MinDistance), std::max(size.Y, MinDistance)});
}

}  // namespace Quarro
