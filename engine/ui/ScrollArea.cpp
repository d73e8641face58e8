#include "engine/ui/ScrollArea.h"

#include "engine/data/PropertyKind.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Engine {

REGISTER_COMPONENT(ScrollArea);

namespace {

constexpr float WheelStep = 90;
// The fraction of the speed that is left after a second.
constexpr float SpeedKeptPerSecond = 0.12f;
constexpr float SpringBackSeconds = 0.09f;
constexpr float GlideSeconds = 0.07f;
constexpr float MinCoastingSpeed = 5;
// A finger that goes down on content moving faster than this only stops it. In canvas units per second.
constexpr float FastestTappableSpeed = 150;

}  // namespace

void ScrollArea::Describe(Description<ScrollArea>& fields) {
    fields.Add("Content", &ScrollArea::Content)
        .Add("MovesX", &ScrollArea::MovesX)
        .Add("MovesY", &ScrollArea::MovesY)
        .Add("Position", &ScrollArea::_position);
}

void ScrollArea::OnEnabled() {
    AcceptedInput =
        static_cast<std::uint8_t>(TakesWheel | (MovesX ? TakesDragX : 0) | (MovesY ? TakesDragY : 0));
    _isDragging = false;
    Stop();
}

void ScrollArea::Stop() {
    _velocity = {};
    _isGliding = false;
}

Vector2 ScrollArea::MinOffset() const {
    Vector2 difference = Area().Size() - Content->Size();
    return {std::min(0.0f, difference.X), std::min(0.0f, difference.Y)};
}

Vector2 ScrollArea::Offset() const {
    // Content shorter than the area is aligned with the top of the area.
    Vector2 top{0, std::max(0.0f, Area().Size().Y - Content->Size().Y)};
    return Content->Object().LocalPosition().XY() + Content->LocalBounds().Min() -
           Area().LocalBounds().Min() - top;
}

void ScrollArea::SetOffset(Vector2 offset) {
    Vector2 oldOffset = Offset();
    Vector2 shift{MovesX ? offset.X - oldOffset.X : 0, MovesY ? offset.Y - oldOffset.Y : 0};
    if (shift != Vector2{}) Content->SetAnchoredPosition(Content->AnchoredPosition() + shift);
    Vector2 minOffset = MinOffset();
    _position.Set({minOffset.X < 0 ? (oldOffset.X + shift.X) / minOffset.X : 0,
                   minOffset.Y < 0 ? (oldOffset.Y + shift.Y) / minOffset.Y : 1});
}

void ScrollArea::SetPosition(Vector2 position) {
    Stop();
    _isPositionApplied = true;
    if (Content) SetOffset(MinOffset() * position);
}

Vector2 ScrollArea::VisibleFraction() const {
    if (!Content) return {1, 1};
    Vector2 areaSize = Area().Size(), contentSize = Content->Size();
    return {contentSize.X > areaSize.X ? areaSize.X / contentSize.X : 1,
            contentSize.Y > areaSize.Y ? areaSize.Y / contentSize.Y : 1};
}

void ScrollArea::GlideTo(Vector2 offset) {
    Vector2 minOffset = MinOffset();
    _velocity = {};
    _glideTarget = {std::clamp(offset.X, minOffset.X, 0.0f), std::clamp(offset.Y, minOffset.Y, 0.0f)};
    _isGliding = _glideTarget != Offset();
}

void ScrollArea::ScrollIntoView(const UiRect& part) {
    if (!Content || !part.Object().IsBelow(Content->Object())) return;
    constexpr float Margin = 24;
    if (!_isPositionApplied) SetPosition(_position.Value());
    Rect area = Area().LocalBounds(), partBounds = part.BoundsIn(Object());
    Vector2 min = partBounds.Min() - Vector2{Margin, Margin},
            max = partBounds.Max() + Vector2{Margin, Margin};
    Vector2 offset = Offset();
    if (max.X > area.Max().X) offset.X += area.Max().X - max.X;
    if (min.X < area.X) offset.X = Offset().X + area.X - min.X;
    if (min.Y < area.Y) offset.Y += area.Y - min.Y;
    if (max.Y > area.Max().Y) offset.Y = Offset().Y + area.Max().Y - max.Y;
    GlideTo(offset);
}

bool ScrollArea::OnTouchBegan() {
    bool wasMovingFast = _velocity.Length() > FastestTappableSpeed;
    Stop();
    return wasMovingFast;
}

void ScrollArea::OnDragBegan(const PointerEvent&) {
    _isDragging = true;
    _dragDelta = {};
    Stop();
}

void ScrollArea::OnDragged(const PointerEvent& event) {
    if (!Content) return;
    Vector2 offset = Offset(), minOffset = MinOffset(), overshoot = Overshoot(offset, minOffset);
    // Along an axis where all content fits, nothing moves. Past an end, the content follows the finger at
    // half speed.
    Vector2 delta{minOffset.X == 0 ? 0 : event.Delta.X, minOffset.Y == 0 ? 0 : event.Delta.Y};
    if (overshoot.X != 0) delta.X /= 2;
    if (overshoot.Y != 0) delta.Y /= 2;
    SetOffset(offset + delta);
    _dragDelta += delta;
}

void ScrollArea::OnDragEnded(const PointerEvent&) { _isDragging = false; }

void ScrollArea::OnWheel(const PointerEvent& event) {
    if (!Content) return;
    Vector2 wheel = MovesY ? event.Wheel : Vector2{event.Wheel.X - event.Wheel.Y, 0};
    GlideTo((_isGliding ? _glideTarget : Offset()) - wheel * WheelStep);
}

Vector2 ScrollArea::Overshoot(Vector2 offset, Vector2 minOffset) {
    auto overshootAlong = [](float position, float end) {
        return position > 0 ? position : position < end ? position - end : 0;
    };
    return {overshootAlong(offset.X, minOffset.X), overshootAlong(offset.Y, minOffset.Y)};
}

void ScrollArea::OnFrame() {
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    if (!Content || seconds <= 0) return;
    if (!_isPositionApplied) SetPosition(_position.Value());
    if (_isDragging) {
        // Mixing in the previous speed smooths the finger's movement.
        _velocity = Lerp(_dragDelta / seconds, _velocity, 0.5f);
        _dragDelta = {};
    } else {
        // Needed even if nothing moves: the content may have changed size, which changes `_position`.
        SetOffset(AdvanceOffset(Offset(), seconds));
    }
}

Vector2 ScrollArea::AdvanceOffset(Vector2 offset, float seconds) {
    if (_isGliding) {
        Vector2 shift = _glideTarget - offset;
        _isGliding = shift.Length() > 0.5f;
        return _isGliding ? offset + shift * (1 - std::exp(-seconds / GlideSeconds)) : _glideTarget;
    }
    Vector2 overshoot = Overshoot(offset, MinOffset());
    _velocity *= std::pow(SpeedKeptPerSecond, seconds);
    if (overshoot.X != 0) _velocity.X = 0;
    if (overshoot.Y != 0) _velocity.Y = 0;
    if (_velocity.Length() < MinCoastingSpeed) _velocity = {};
    float springBackFraction = overshoot.Length() < 0.3f ? 1 : 1 - std::exp(-seconds / SpringBackSeconds);
    return offset + _velocity * seconds - overshoot * springBackFraction;
}

}  // namespace Engine
