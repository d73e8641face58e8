#include "engine/ui/PointerSystem.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/Loop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiGraphic.h"
#include "engine/ui/UiSystem.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

PointerSystem::PointerSystem(World& world) : _world(world), _input(world.System<InputState>()) {
    _disposables.Add(world.GetLoop().Input.Subscribe([this] { Update(); }));
}

void PointerSystem::Update() {
    // Count a long frame, such as one that loads a level, as at most `LongestFrameSeconds`. A tap made during
    // it is only seen afterwards, and must still count as a second tap.
    constexpr float LongestFrameSeconds = 0.1f;
    _lastTap.SecondsLeft -= std::min(Clocks::Current().Delta(TimeKind::Real), LongestFrameSeconds);
    if (IsEnabled) {
        UpdateMouse();
        for (const FingerTouch& touch : _input.Touches()) Update(touch);
        return;
    }
    Hover(_underMouse, nullptr, {});
    for (Finger& finger : _fingers) {
        PointerEvent event;
        event.Position = finger.LastPosition;
        event.CanBeClick = false;
        if (finger.IsDown) End(finger, event);
    }
    for (const FingerTouch& touch : _input.Touches()) {
        if (touch.Phase == FingerPhase::Began) BeginAt(touch, HitAt(touch.Position));
    }
}

PointerSystem::Finger& PointerSystem::BeginAt(const FingerTouch& touch, const Hit& hit) {
    Finger& finger = _fingers[static_cast<std::size_t>(touch.Finger)];
    finger = {};
    finger.PressedGraphic = hit.Graphic;
    finger.BeganOnUi = hit.Graphic != nullptr;
    finger.BeganOnTarget = Find(hit.Graphic, TakesHover | TakesPress | TakesWheel | TakesDrag) != nullptr;
    finger.PressPosition = finger.LastPosition = hit.Position;
    return finger;
}

bool PointerSystem::BeganOnVanishedUi(int finger) const {
    const Finger& touch = _fingers[static_cast<std::size_t>(finger)];
    return touch.BeganOnUi && !touch.BeganOnTarget &&
           !(touch.PressedGraphic && touch.PressedGraphic->IsActive());
}

void PointerSystem::RememberTap(const Finger& finger, const FingerTouch& touch) {
    constexpr float MaxDrift = 4 * DragThreshold;
    constexpr float Seconds = 0.4f;
    const UiGraphic* pressed = finger.PressedGraphic.Get();
    if (!finger.PressTarget || !pressed || !pressed->OnCanvas()) return;
    _lastTap = {finger.PressTarget, touch.Position, MaxDrift * pressed->OnCanvas()->Scale(), Seconds};
}

bool PointerSystem::IsTapOnVanishedButton(Vector2 screenPoint) const {
    const bool isNear = Distance(screenPoint, _lastTap.Position) < _lastTap.MaxDistance;
    if (!isNear || _lastTap.SecondsLeft <= 0) return false;
    auto isThere = [this](Vector2 point) {
        return _lastTap.Target && Find(HitAt(point).Graphic, TakesPress) == _lastTap.Target.Get();
    };
    return !isThere(_lastTap.Position) && !isThere(screenPoint);
}

PointerSystem::Hit PointerSystem::HitAt(Vector2 screenPoint) const {
    UiGraphic* graphic = _world.System<UiSystem>().GraphicAt(screenPoint);
    return {graphic, graphic ? graphic->OnCanvas()->View().ScreenToWorld(screenPoint) : Vector2{}};
}

PointerTarget* PointerSystem::Find(UiGraphic* graphic, int kinds) {
    for (SceneObject* object = graphic ? &graphic->Object() : nullptr; object; object = object->Parent()) {
        for (const auto& component : object->Components()) {
            if (!component->IsActive() || !component->Type().Is(TypeOf<PointerTarget>())) continue;
            auto& target = static_cast<PointerTarget&>(*component);
            if (target.AcceptedInput & kinds) return &target;
        }
    }
    return nullptr;
}

void PointerSystem::Hover(Ref<PointerTarget>& hovered, PointerTarget* now, const PointerEvent& event) {
    PointerTarget* before = hovered.Get();
    if (before == now) return;
    Ref<PointerTarget> next = now;
    hovered = next;
    if (before) before->OnPointerExited(event);
    if (next) next->OnPointerEntered(event);
}

void PointerSystem::UpdateMouse() {
    const InputState::MouseState& mouse = _input.Mouse();
    // While its left button is down, the mouse is handled as a finger instead.
    Hit hit = mouse.IsInside && _input.Touches().empty() ? HitAt(mouse.Position) : Hit{};
    PointerEvent event;
    event.Position = hit.Position;
    event.Delta =
        hit.Graphic ? (mouse.Position - _lastMousePosition) / hit.Graphic->OnCanvas()->Scale() : Vector2{};
    event.HitGraphic = hit.Graphic;
    _lastMousePosition = mouse.Position;
    Hover(_underMouse, Find(hit.Graphic, TakesHover), event);
    if (event.Delta != Vector2{} && _underMouse) _underMouse->OnPointerMoved(event);
    event.Wheel = mouse.Wheel;
    if (mouse.Wheel == Vector2{}) return;
    if (PointerTarget* target = Find(event.HitGraphic.Get(), TakesWheel)) target->OnWheel(event);
}

void PointerSystem::Update(const FingerTouch& touch) {
    Finger& finger = _fingers[static_cast<std::size_t>(touch.Finger)];
    Hit hit = HitAt(touch.Position);
    PointerEvent event;
    event.Finger = touch.Finger;
    event.HitGraphic = hit.Graphic;

    if (touch.Phase == FingerPhase::Began) {
        _isStrayTap = IsTapOnVanishedButton(touch.Position);
        BeginAt(touch, hit).IsDown = true;
        PointerTarget* dragTarget = Find(hit.Graphic, TakesDrag);
        const bool isIgnored = _isStrayTap && hit.Graphic && !hit.Graphic->OnCanvas()->TakesStrayTaps;
        if ((!dragTarget || !dragTarget->OnTouchBegan()) && !isIgnored)
            finger.PressTarget = Find(hit.Graphic, TakesPress);
        event.PressPosition = event.Position = hit.Position;
        Hover(finger.HoverTarget, Find(hit.Graphic, TakesHover), event);
        if (finger.PressTarget) finger.PressTarget->OnPressed(event);
        return;
    }
    if (!finger.IsDown) return;

    // Measure positions on the canvas that was touched first, even if the finger has left it.
    UiGraphic* pressed = finger.PressedGraphic.Get();
    event.Position = pressed && pressed->OnCanvas()
                         ? pressed->OnCanvas()->View().ScreenToWorld(touch.Position)
                         : hit.Position;
    event.PressPosition = finger.PressPosition;
    event.Delta = event.Position - finger.LastPosition;
    event.CanBeClick = !finger.DragTarget;
    finger.LastPosition = event.Position;
    Hover(finger.HoverTarget, Find(hit.Graphic, TakesHover), event);
    if (!finger.DragTarget) BeginDrag(finger, event);
    if (finger.DragTarget && event.Delta != Vector2{}) finger.DragTarget->OnDragged(event);
    if (touch.Phase == FingerPhase::Cancelled) event.CanBeClick = false;
    if (touch.Phase == FingerPhase::Ended && event.CanBeClick) RememberTap(finger, touch);
    if (touch.Phase == FingerPhase::Ended || touch.Phase == FingerPhase::Cancelled) End(finger, event);
}

void PointerSystem::BeginDrag(Finger& finger, PointerEvent& event) {
    Vector2 moved = event.Position - event.PressPosition;
    if (moved.Length() <= DragThreshold) return;
    finger.DragTarget =
        Find(finger.PressedGraphic.Get(), std::abs(moved.X) > std::abs(moved.Y) ? TakesDragX : TakesDragY);
    if (!finger.DragTarget) return;
    event.CanBeClick = false;
    // The pressed target is released, unless it is the one being dragged.
    if (finger.PressTarget != finger.DragTarget) Release(finger, event);
    if (finger.DragTarget) finger.DragTarget->OnDragBegan(event);
}

void PointerSystem::End(Finger& finger, PointerEvent& event) {
    // Keep `PressedGraphic`, as others may still ask for it.
    finger.IsDown = false;
    if (Ref<PointerTarget> drag = std::exchange(finger.DragTarget, nullptr)) drag->OnDragEnded(event);
    Release(finger, event);
    Hover(finger.HoverTarget, nullptr, event);
}

void PointerSystem::Release(Finger& finger, const PointerEvent& event) {
    Ref<PointerTarget> press = std::exchange(finger.PressTarget, nullptr);
    if (!press) return;
    bool isClick = event.CanBeClick && Find(event.HitGraphic.Get(), TakesPress) == press.Get();
    press->OnReleased(event);
    if (isClick && press) press->OnClicked(event);
}

}  // namespace Engine
