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
    // A tap made during a long frame is only seen after it. Cap the frame's length, or the time allowed for a
    // second tap would already be over.
    constexpr float MaxFrameSeconds = 0.1f;
    _lastTap.SecondsLeft -= std::min(Clocks::Current().Delta(TimeKind::Real), MaxFrameSeconds);
    if (IsEnabled) {
        UpdateMouse();
        for (const FingerTouch& touch : _input.Touches()) HandleTouch(touch);
        return;
    }
    UpdateHover(_mouseTarget, nullptr, {});
    for (Finger& finger : _fingers) {
        PointerEvent event;
        event.Position = finger.LastPosition;
        event.MayBecomeClick = false;
        if (finger.IsDown) EndTouch(finger, event);
    }
    for (const FingerTouch& touch : _input.Touches()) {
        if (touch.Phase == FingerPhase::Began) BeginTouch(touch, HitAt(touch.Position));
    }
}

PointerSystem::Finger& PointerSystem::BeginTouch(const FingerTouch& touch, const Hit& hit) {
    Finger& finger = _fingers[static_cast<std::size_t>(touch.FingerIndex)];
    finger = {};
    finger.PressedGraphic = hit.Graphic;
    finger.BeganOnUi = hit.Graphic != nullptr;
    finger.BeganOnTarget = Find(hit.Graphic, TakesHover | TakesPress | TakesWheel | TakesDrag) != nullptr;
    finger.PressPosition = finger.LastPosition = hit.Position;
    return finger;
}

bool PointerSystem::BeganOnVanishedUi(int fingerIndex) const {
    const Finger& finger = _fingers[static_cast<std::size_t>(fingerIndex)];
    return finger.BeganOnUi && !finger.BeganOnTarget &&
           !(finger.PressedGraphic && finger.PressedGraphic->IsActive());
}

void PointerSystem::RememberTap(const Finger& finger, const FingerTouch& touch) {
    constexpr float MaxDrift = 4 * DragThreshold;
    constexpr float DoubleTapSeconds = 0.4f;
    const UiGraphic* pressed = finger.PressedGraphic.Get();
    if (!finger.PressTarget || !pressed || !pressed->GetCanvas()) return;
    _lastTap = {finger.PressTarget, touch.Position, MaxDrift * pressed->GetCanvas()->Scale(),
                DoubleTapSeconds};
}

bool PointerSystem::IsTapOnVanishedButton(Vector2 screenPoint) const {
    const bool isNear = Distance(screenPoint, _lastTap.Position) < _lastTap.MaxDistance;
    if (!isNear || _lastTap.SecondsLeft <= 0) return false;
    auto isTargetAt = [this](Vector2 point) {
        return _lastTap.Target && Find(HitAt(point).Graphic, TakesPress) == _lastTap.Target.Get();
    };
    return !isTargetAt(_lastTap.Position) && !isTargetAt(screenPoint);
}

PointerSystem::Hit PointerSystem::HitAt(Vector2 screenPoint) const {
    UiGraphic* graphic = _world.System<UiSystem>().GraphicAt(screenPoint);
    return {graphic, graphic ? graphic->GetCanvas()->View().ScreenToWorld(screenPoint) : Vector2{}};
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

void PointerSystem::UpdateHover(Ref<PointerTarget>& hovered, PointerTarget* target,
                                const PointerEvent& event) {
    PointerTarget* exited = hovered.Get();
    if (exited == target) return;
    Ref<PointerTarget> entered = target;
    hovered = entered;
    if (exited) exited->OnPointerExited(event);
    if (entered) entered->OnPointerEntered(event);
}

void PointerSystem::UpdateMouse() {
    const InputState::MouseState& mouse = _input.Mouse();
    // While its left button is down, the mouse is handled as a finger instead.
    Hit hit = mouse.IsOverWindow && _input.Touches().empty() ? HitAt(mouse.Position) : Hit{};
    PointerEvent event;
    event.Position = hit.Position;
    event.Delta =
        hit.Graphic ? (mouse.Position - _lastMousePosition) / hit.Graphic->GetCanvas()->Scale() : Vector2{};
    event.HitGraphic = hit.Graphic;
    _lastMousePosition = mouse.Position;
    UpdateHover(_mouseTarget, Find(hit.Graphic, TakesHover), event);
    if (event.Delta != Vector2{} && _mouseTarget) _mouseTarget->OnPointerMoved(event);
    event.Wheel = mouse.Wheel;
    if (mouse.Wheel == Vector2{}) return;
    if (PointerTarget* target = Find(event.HitGraphic.Get(), TakesWheel)) target->OnWheel(event);
}

void PointerSystem::HandleTouch(const FingerTouch& touch) {
    Finger& finger = _fingers[static_cast<std::size_t>(touch.FingerIndex)];
    Hit hit = HitAt(touch.Position);
    PointerEvent event;
    event.FingerIndex = touch.FingerIndex;
    event.HitGraphic = hit.Graphic;

    if (touch.Phase == FingerPhase::Began) {
        _isStrayTap = IsTapOnVanishedButton(touch.Position);
        BeginTouch(touch, hit).IsDown = true;
        PointerTarget* dragTarget = Find(hit.Graphic, TakesDrag);
        const bool isIgnored = _isStrayTap && hit.Graphic && !hit.Graphic->GetCanvas()->TakesStrayTaps;
        if ((!dragTarget || !dragTarget->OnTouchBegan()) && !isIgnored)
            finger.PressTarget = Find(hit.Graphic, TakesPress);
        event.PressPosition = event.Position = hit.Position;
        UpdateHover(finger.HoverTarget, Find(hit.Graphic, TakesHover), event);
        if (finger.PressTarget) finger.PressTarget->OnPressed(event);
        return;
    }
    if (!finger.IsDown) return;

    // Measure positions on the canvas that was touched first, even if the finger has left it.
    UiGraphic* pressed = finger.PressedGraphic.Get();
    event.Position = pressed && pressed->GetCanvas()
                         ? pressed->GetCanvas()->View().ScreenToWorld(touch.Position)
                         : hit.Position;
    event.PressPosition = finger.PressPosition;
    event.Delta = event.Position - finger.LastPosition;
    event.MayBecomeClick = !finger.DragTarget;
    finger.LastPosition = event.Position;
    UpdateHover(finger.HoverTarget, Find(hit.Graphic, TakesHover), event);
    if (!finger.DragTarget) TryBeginDrag(finger, event);
    if (finger.DragTarget && event.Delta != Vector2{}) finger.DragTarget->OnDragged(event);
    if (touch.Phase == FingerPhase::Cancelled) event.MayBecomeClick = false;
    if (touch.Phase == FingerPhase::Ended && event.MayBecomeClick) RememberTap(finger, touch);
    if (touch.Phase == FingerPhase::Ended || touch.Phase == FingerPhase::Cancelled) EndTouch(finger, event);
}

void PointerSystem::TryBeginDrag(Finger& finger, PointerEvent& event) {
    Vector2 movement = event.Position - event.PressPosition;
    if (movement.Length() <= DragThreshold) return;
    finger.DragTarget = Find(finger.PressedGraphic.Get(),
                             std::abs(movement.X) > std::abs(movement.Y) ? TakesDragX : TakesDragY);
    if (!finger.DragTarget) return;
    event.MayBecomeClick = false;
    // The pressed target is released, unless it is the one being dragged.
    if (finger.PressTarget != finger.DragTarget) EndPress(finger, event);
    if (finger.DragTarget) finger.DragTarget->OnDragBegan(event);
}

void PointerSystem::EndTouch(Finger& finger, PointerEvent& event) {
    // Keep `PressedGraphic`, as others may still ask for it.
    finger.IsDown = false;
    if (Ref<PointerTarget> drag = std::exchange(finger.DragTarget, nullptr)) drag->OnDragEnded(event);
    EndPress(finger, event);
    UpdateHover(finger.HoverTarget, nullptr, event);
}

void PointerSystem::EndPress(Finger& finger, const PointerEvent& event) {
    Ref<PointerTarget> target = std::exchange(finger.PressTarget, nullptr);
    if (!target) return;
    bool isClick = event.MayBecomeClick && Find(event.HitGraphic.Get(), TakesPress) == target.Get();
    target->OnReleased(event);
    if (isClick && target) target->OnClicked(event);
}

}  // namespace Engine
