#include "engine/ui/ScrollArea.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Engine {

REGISTER_COMPONENT(ScrollArea);

namespace {

constexpr float WheelStep = 60;
// What is left of the speed after a second.
constexpr float SpeedLeft = 0.12f;
constexpr float SpringBackSeconds = 0.09f;
constexpr float SlowestSpeed = 5;

}  // namespace

void ScrollArea::Describe(Description<ScrollArea>& fields) {
    fields.Add("Content", &ScrollArea::Content)
        .Add("MovesX", &ScrollArea::MovesX)
        .Add("MovesY", &ScrollArea::MovesY);
}

Vector2 ScrollArea::Room() const {
    Vector2 room = Area().Size() - Content->Size();
    return {std::min(0.0f, room.X), std::min(0.0f, room.Y)};
}

Vector2 ScrollArea::Offset() const {
    return Content->Object().LocalPosition().XY() + Content->Local().Min() - Area().Local().Min();
}

void ScrollArea::SetOffset(Vector2 offset) {
    Vector2 now = Offset();
    Vector2 way{MovesX ? offset.X - now.X : 0, MovesY ? offset.Y - now.Y : 0};
    if (way != Vector2{}) Content->SetAnchoredPosition(Content->AnchoredPosition() + way);
    Vector2 room = Room();
    _position.Set({room.X < 0 ? (now.X + way.X) / room.X : 0, room.Y < 0 ? (now.Y + way.Y) / room.Y : 1});
}

void ScrollArea::SetPosition(Vector2 position) {
    Stop();
    _isPlaced = true;
    if (Content) SetOffset(Room() * position);
}

void ScrollArea::Show(const UiRect& part) {
    constexpr float Margin = 20;
    Rect own = Area().Local();
    Matrix toHere = Object().ToWorld().Inverse() * part.Object().ToWorld();
    Vector2 min = toHere.Point(part.Local().Min()) - Vector2{Margin, Margin};
    Vector2 max = toHere.Point(part.Local().Max()) + Vector2{Margin, Margin};
    Vector2 offset = Offset(), room = Room();
    if (min.X < own.Min().X) offset.X += own.Min().X - min.X;
    if (max.X > own.Max().X) offset.X += own.Max().X - max.X;
    if (max.Y > own.Max().Y) offset.Y += own.Max().Y - max.Y;
    if (min.Y < own.Min().Y) offset.Y += own.Min().Y - min.Y;
    Stop();
    SetOffset({std::clamp(offset.X, room.X, 0.0f), std::clamp(offset.Y, room.Y, 0.0f)});
}

void ScrollArea::OnDragBegan(const PointerEvent&) {
    _isDragging = true;
    _dragged = {};
    Stop();
}

void ScrollArea::OnDragged(const PointerEvent& event) {
    if (!Content) return;
    Vector2 offset = Offset(), room = Room();
    Vector2 delta = event.Delta;
    // Past an end it follows only half the way.
    if (Beyond(offset.X, room.X) != 0) delta.X /= 2;
    if (Beyond(offset.Y, room.Y) != 0) delta.Y /= 2;
    SetOffset(offset + delta);
    _dragged += delta;
}

void ScrollArea::OnDragEnded(const PointerEvent&) { _isDragging = false; }

void ScrollArea::OnWheel(const PointerEvent& event) {
    if (!Content) return;
    Vector2 room = Room();
    Vector2 wheel = MovesY ? event.Wheel : Vector2{event.Wheel.X - event.Wheel.Y, 0};
    Vector2 offset = Offset() - wheel * WheelStep;
    Stop();
    SetOffset({std::clamp(offset.X, room.X, 0.0f), std::clamp(offset.Y, room.Y, 0.0f)});
}

float ScrollArea::Beyond(float offset, float room) {
    return offset > 0 ? offset : offset < room ? offset - room : 0;
}

void ScrollArea::OnFrame() {
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    if (!Content || seconds <= 0) return;
    if (!_isPlaced) SetPosition(_position.Value());
    if (_isDragging) {
        // A little of the past smooths what fingers do.
        _speed = Lerp(_dragged / seconds, _speed, 0.5f);
        _dragged = {};
        return;
    }
    Vector2 offset = Offset(), room = Room();
    Vector2 beyond{Beyond(offset.X, room.X), Beyond(offset.Y, room.Y)};
    _speed *= std::pow(SpeedLeft, seconds);
    if (beyond.X != 0) _speed.X = 0;
    if (beyond.Y != 0) _speed.Y = 0;
    if (_speed.Length() < SlowestSpeed) _speed = {};
    float back = 1 - std::exp(-seconds / SpringBackSeconds);
    if (beyond.Length() < 0.3f) back = 1;
    Vector2 next = offset + _speed * seconds - beyond * back;
    if (next != offset) SetOffset(next);
}

}  // namespace Engine
