/*
 * Works out a rectangle's size and place from its parent's rectangle, its anchors, pivot, size
 * delta and anchored position. Setters store a value and call `Apply`, which moves the object,
 * reports a new size and goes on to the children if the bounds changed. Other code may move the
 * object directly; the `_applied...` fields remember what `Apply` last set, so that such moves can
 * be told apart and kept.
 */
#include "engine/ui/UiRect.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/UiSystem.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

REGISTER_COMPONENT(UiRect);

void UiRect::Describe(Description<UiRect>& fields) {
    fields.Add("Fill", &UiRect::_fill)
        .Add("AnchorMin", &UiRect::_anchorMin)
        .Add("AnchorMax", &UiRect::_anchorMax)
        .Add("Pivot", &UiRect::_pivot)
        .Add("SizeDelta", &UiRect::_sizeDelta)
        .Add("AnchoredPosition", &UiRect::_anchoredPosition);
}

void UiRect::SetAnchors(Vector2 min, Vector2 max) {
    _anchorMin = min;
    _anchorMax = max;
    Apply();
}

void UiRect::SetPivot(Vector2 pivot) {
    _pivot = pivot;
    Apply();
}

void UiRect::SetSizeDelta(Vector2 delta) {
    _sizeDelta = delta;
    Apply();
}

// Adds whatever other code has moved the object since `Apply`. If that put it at 100 for an
// anchored position of 10 and it is now at 130, the result is 40.
Vector2 UiRect::AnchoredPosition() const {
    return _isPositionApplied ? _anchoredPosition + (Object().LocalPosition().XY() - _appliedLocalPosition)
                              : _anchoredPosition;
}

void UiRect::SetAnchoredPosition(Vector2 position) {
    _anchoredPosition = position;
    // Otherwise `Apply` would add earlier moves of the object to the new position.
    _isPositionApplied = false;
    Apply();
}

void UiRect::Fill(float left, float bottom, float right, float top) {
    _anchorMin = {0, 0};
    _anchorMax = {1, 1};
    // In a parent from 0 to 100, with left 10, right 20 and a pivot of 0.5, the delta is -30 and
    // the width 70. The anchored position is 10 - 15 = -5, so the pivot lands at 45 and the
    // rectangle spans 10 to 80.
    _sizeDelta = {-left - right, -bottom - top};
    SceneObject& object = Object();
    object.SetLocalScale({1, 1});
    object.SetLocalPosition({object.LocalPosition().XY(), 0});
    SetAnchoredPosition(Vector2{left, bottom} + _sizeDelta * _pivot);
}

// Changing the delta by the missing length works for any anchors: from a size of 70 with a delta
// of -30, a size of 100 needs a delta of 0.
void UiRect::SetSize(Vector2 size) { SetSizeDelta(_sizeDelta + size - _size); }

Rect UiRect::ParentRect() const {
    const UiRect* parent = Object().Parent() ? Of(*Object().Parent()) : nullptr;
    return parent ? parent->LocalBounds() : Rect{};
}

Vector2 UiRect::AnchorPoint() const {
    // The point divides the area between the anchors as the pivot divides the rectangle.
    Rect parent = ParentRect();
    // In a parent from 0 to 200, anchors at 0.25 and 0.75 with a pivot of 0.5 give 100.
    return parent.Min() + parent.Size() * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
}

void UiRect::OnEnabled() {
    Apply();
    InvalidateParentLayouts();
}

void UiRect::OnParentChanged() {
    // The object may have kept its place on the screen. `AnchoredPosition` must then match its position in
    // the new parent.
    Vector2 localPosition = Object().LocalPosition().XY();
    // If the local position is still the applied one, the anchored position is kept, and `Apply`
    // places the object afresh in the new parent.
    if (_isPositionApplied && localPosition != _appliedLocalPosition) {
        _anchoredPosition = localPosition - AnchorPoint();
        _isPositionApplied = false;
    }
    Apply();
    if (IsActive()) InvalidateParentLayouts();
}

void UiRect::OnFieldsChanged() {
    // If other code has moved the object, keep it there, unless `AnchoredPosition` was changed, too.
    if (_anchoredPosition != _appliedAnchoredPosition) _isPositionApplied = false;
    Apply();
}

void UiRect::OnCopying() {
    // Makes moves by other code part of the stored position. The order matters: `AnchoredPosition`
    // needs the old applied position, and updating that afterwards keeps the move from counting
    // twice.
    _anchoredPosition = AnchoredPosition();
    _appliedLocalPosition = Object().LocalPosition().XY();
}

void UiRect::Apply() {
    // `_fill` is emptied before the call, because `Fill` ends in `Apply` again and would otherwise
    // never stop.
    if (std::optional<Vector4> fill = std::exchange(_fill, {}))
        return Fill(fill->X, fill->Y, fill->Z, fill->W);
    SceneObject& object = Object();
    Vector2 size = ParentRect().Size() * (_anchorMax - _anchorMin) + _sizeDelta;
    // This must be read before the next line overwrites the applied position from which it is
    // computed.
    _appliedAnchoredPosition = _anchoredPosition = AnchoredPosition();
    _appliedLocalPosition = AnchorPoint() + _anchoredPosition;
    _isPositionApplied = true;
    if (_appliedLocalPosition != object.LocalPosition().XY())
        object.SetLocalPosition({_appliedLocalPosition, object.LocalPosition().Z});

    bool isResized = size != _size;
    // Stored before anyone is told, so that a `SetSize` from `OnResized` starts from the new size.
    _size = size;
    if (isResized && IsActive()) InvalidateParentLayouts();
    // Goes by index and checks the count each time, so the loop holds no iterators that an added
    // component could invalidate.
    for (std::size_t i = 0; isResized && i < object.Components().size(); ++i) {
        Component& component = *object.Components()[i];
        if (component.IsActive() && component.Type().Is(TypeOf<UiElement>()))
            static_cast<UiElement&>(component).OnResized();
    }
    // If the rectangle has only moved, its children have moved along.
    Rect inner = LocalBounds();
    if (inner == _inner) return;
    _inner = inner;
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        // Children without a `UiRect` end the descent, as rectangles below them don't take their
        // size from this one.
        if (UiRect* child = Of(object.Child(i))) child->Apply();
    }
}

void UiRect::InvalidateParentLayouts() {
    SceneObject *previousParent = _lastParent.Get(), *currentParent = Object().Parent();
    _lastParent = currentParent;
    // Both the old and the new parent may have to rearrange their children. If they are the same,
    // the second entry is null, so that it isn't invalidated twice.
    for (SceneObject* parent : {previousParent, currentParent != previousParent ? currentParent : nullptr}) {
        if (parent && parent->Get<LayoutGroup>()) GetWorld().System<UiSystem>().InvalidateLayout(*parent);
    }
}

Rect UiRect::BoundsIn(const SceneObject& other) const {
    return TransformedBounds(other.LocalToWorld().Inverse() * Object().LocalToWorld());
}

Rect UiRect::TransformedBounds(const Matrix& transform) const {
    Rect local = LocalBounds();
    Vector2 corner = transform.TransformPoint(local.Min()),
            right = transform.TransformDirection({local.Width, 0}),
            up = transform.TransformDirection({0, local.Height});
    // Offsets the first corner to the lowest X and Y of the transformed rectangle. A quarter turn
    // of 200 by 100 gives `right` (0, 200) and `up` (-100, 0), so the offset is (-100, 0) and the
    // size 100 by 200.
    Vector2 minOffset{std::min(0.0f, right.X) + std::min(0.0f, up.X),
                      std::min(0.0f, right.Y) + std::min(0.0f, up.Y)};
    Vector2 size{std::abs(right.X) + std::abs(up.X), std::abs(right.Y) + std::abs(up.Y)};
    return Rect::MinMax(corner + minOffset, corner + minOffset + size);
}

}  // namespace Engine
