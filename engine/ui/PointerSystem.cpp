#include "engine/ui/PointerSystem.h"

#include "engine/scene/Loop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiGraphic.h"
#include "engine/ui/UiSystem.h"

namespace Engine {

PointerSystem::PointerSystem(World& world) : _world(world), _input(world.System<InputState>()) {
    _disposables.Add(world.GetLoop().Input.Subscribe([this] { Update(); }));
}

void PointerSystem::Update() {
    if (!IsEnabled) return;
    UpdateHover();
    for (const FingerTouch& touch : _input.Touches()) Update(touch);
}

PointerSystem::Hit PointerSystem::At(Vector2 screenPoint) const {
    UiGraphic* graphic = _world.System<UiSystem>().GraphicAt(screenPoint);
    return {graphic, graphic ? graphic->OnCanvas()->View().ScreenToWorld(screenPoint) : Vector2{}};
}

PointerTarget* PointerSystem::Find(UiGraphic* graphic, PointerKinds kind) {
    for (SceneObject* object = graphic ? &graphic->Object() : nullptr; object; object = object->Parent()) {
        for (const auto& component : object->Components()) {
            if (!component->IsActive() || !component->Type().Is(TypeOf<PointerTarget>())) continue;
            auto& target = static_cast<PointerTarget&>(*component);
            if (target.Takes & kind) return &target;
        }
    }
    return nullptr;
}

void PointerSystem::UpdateHover() {
    const InputState::MouseState& mouse = _input.Mouse();
    Hit hit = mouse.IsInside && _input.Touches().empty() ? At(mouse.Position) : Hit{};
    PointerEvent event;
    event.Position = hit.Position;
    event.Over = hit.Graphic;
    PointerTarget* hovered = Find(hit.Graphic, TakesHover);
    if (PointerTarget* before = _hovered.Get(); before != hovered) {
        _hovered = hovered;
        if (before) before->OnPointerExited(event);
        if (hovered) hovered->OnPointerEntered(event);
    }
    if (mouse.Wheel == Vector2{}) return;
    event.Wheel = mouse.Wheel;
    if (PointerTarget* target = Find(hit.Graphic, TakesWheel)) target->OnWheel(event);
}

void PointerSystem::Update(const FingerTouch& touch) {
    Finger& finger = _fingers[static_cast<std::size_t>(touch.Finger)];
    // A finger stays on the canvas that it touched first, wherever it goes.
    UiGraphic* pressed = finger.Pressed.Get();
    Hit hit = At(touch.Position);
    if (touch.Phase != FingerPhase::Began && pressed && pressed->OnCanvas()) {
        hit.Position = pressed->OnCanvas()->View().ScreenToWorld(touch.Position);
    }
    PointerEvent event;
    event.Finger = touch.Finger;
    event.Position = hit.Position;
    event.Over = hit.Graphic;

    if (touch.Phase == FingerPhase::Began) {
        finger = {};
        finger.BeganOnUi = hit.Graphic != nullptr;
        finger.Pressed = hit.Graphic;
        finger.Press = Find(hit.Graphic, TakesPress);
        finger.Drag = Find(hit.Graphic, TakesDrag);
        finger.PressedAt = finger.Last = event.PressedAt = hit.Position;
        if (finger.Press) finger.Press->OnPressed(event);
        return;
    }

    event.PressedAt = finger.PressedAt;
    event.Delta = event.Position - finger.Last;
    event.IsClick = !finger.IsDragging;
    finger.Last = event.Position;
    if (!finger.IsDragging && finger.Drag && Distance(event.Position, event.PressedAt) > DragThreshold) {
        finger.IsDragging = true;
        event.IsClick = false;
        // Who is pressed may be dragged too; anyone else is let go.
        if (finger.Press && finger.Press != finger.Drag) Release(finger, event);
        if (finger.Drag) finger.Drag->OnDragBegan(event);
    }
    if (finger.IsDragging && finger.Drag && event.Delta != Vector2{}) finger.Drag->OnDragged(event);

    if (touch.Phase != FingerPhase::Ended && touch.Phase != FingerPhase::Cancelled) return;
    if (finger.IsDragging && finger.Drag) finger.Drag->OnDragEnded(event);
    if (touch.Phase == FingerPhase::Cancelled) event.IsClick = false;
    Release(finger, event);
    finger = {};
}

void PointerSystem::Release(Finger& finger, PointerEvent& event) {
    Ref<PointerTarget> press = std::exchange(finger.Press, nullptr);
    if (!press) return;
    bool isClick = event.IsClick && Find(event.Over.Get(), TakesPress) == press.Get();
    press->OnReleased(event);
    if (isClick && press) press->OnClicked(event);
}

void PointerSystem::TakeOver(int number, PointerTarget& target) {
    Finger& finger = _fingers[static_cast<std::size_t>(number)];
    PointerEvent event;
    event.Finger = number;
    event.Position = finger.Last;
    event.PressedAt = finger.PressedAt;
    event.IsClick = false;
    if (finger.Press != &target) Release(finger, event);
    finger.Drag = &target;
    finger.IsDragging = true;
}

}  // namespace Engine
