#pragma once

#include "engine/ui/UiElement.h"

#include <cstdint>

namespace Engine {

class UiGraphic;

// A finger or the mouse on a canvas. Lengths are in canvas units.
struct PointerEvent {
    // The finger's number, as in `FingerTouch`; -1 for the mouse while its left button is up.
    int FingerIndex = -1;
    Vector2 Position;
    // The position where the press began.
    Vector2 PressPosition;
    // The movement since the last event.
    Vector2 Delta;
    // Notches of the wheel; up and right are positive.
    Vector2 Wheel;
    // The graphic under the finger or mouse now.
    Ref<UiGraphic> HitGraphic;
    // False once the press has become a drag or was cancelled, so that it won't be a click.
    bool MayBecomeClick = true;
};

// The kinds of input that a pointer target can take. Input that it doesn't take goes to the next target above
// it in the tree. A drag goes to the first target that takes drags in its direction, so that a list scrolls
// even if the finger began on a slider in it.
enum PointerInput : std::uint8_t {
    TakesHover = 1,
    TakesPress = 2,
    TakesWheel = 4,
    TakesDragX = 8,
    TakesDragY = 16,
    TakesDrag = TakesDragX | TakesDragY,
};

// Base of components that react to fingers and the mouse. Each gets the input that hits a graphic on or below
// its object, unless a target further in takes it.
class PointerTarget : public ComponentOf<PointerTarget, UiElement> {
public:
    std::uint8_t AcceptedInput = TakesHover | TakesPress;

    // Called for the mouse, and for fingers while they touch the screen.
    virtual void OnPointerEntered(const PointerEvent&) {}
    virtual void OnPointerExited(const PointerEvent&) {}
    // The mouse has moved over the target while the left button is up. Not called if the target merely
    // appears under a resting mouse.
    virtual void OnPointerMoved(const PointerEvent&) {}
    // Each `OnPressed` is followed by an `OnReleased`, even if the press becomes a drag of another target.
    virtual void OnPressed(const PointerEvent&) {}
    virtual void OnReleased(const PointerEvent&) {}
    // Released over the same target, without a drag in between.
    virtual void OnClicked(const PointerEvent&) {}
    // The finger has moved by more than `PointerSystem::DragThreshold`. Each drag ends with `OnDragEnded`.
    virtual void OnDragBegan(const PointerEvent&) {}
    virtual void OnDragged(const PointerEvent&) {}
    virtual void OnDragEnded(const PointerEvent&) {}
    virtual void OnWheel(const PointerEvent&) {}
    // Called when a finger goes down on or below this target, if this is the innermost one that takes drags.
    // Return true to keep the touch from pressing anything, as when it only stops a coasting list.
    virtual bool OnTouchBegan() { return false; }
};

}  // namespace Engine
