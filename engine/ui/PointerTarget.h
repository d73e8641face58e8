#pragma once

#include "engine/ui/UiElement.h"

#include <cstdint>

namespace Engine {

class UiGraphic;

// A finger or the mouse on a canvas. Lengths are in canvas units.
struct PointerEvent {
    // As in `FingerTouch`; -1 for the mouse while no button is down.
    int Finger = -1;
    Vector2 Position;
    // Where it was pressed, and how far it came since the last event.
    Vector2 PressedAt;
    Vector2 Delta;
    // Notches of the wheel, up and right being positive.
    Vector2 Wheel;
    // What lies under it now.
    Ref<UiGraphic> Over;
    // The press has become a drag, or was taken back, so that it won't be a click.
    bool IsClick = true;
};

// What a pointer target takes; the rest goes to the next one above it in the tree. A drag belongs to the
// first that takes its direction, so that a list scrolls although a finger began on a slider in it.
enum PointerKinds : std::uint8_t {
    TakesHover = 1,
    TakesPress = 2,
    TakesWheel = 4,
    TakesDragX = 8,
    TakesDragY = 16,
    TakesDrag = TakesDragX | TakesDragY,
};

// Base of what reacts to fingers and the mouse. They reach it through its own graphics and those below it.
class PointerTarget : public ComponentOf<PointerTarget, UiElement> {
public:
    std::uint8_t Takes = TakesHover | TakesPress;

    // A finger is over it only while it is down.
    virtual void OnPointerEntered(const PointerEvent&) {}
    virtual void OnPointerExited(const PointerEvent&) {}
    // The mouse moves over it, without a button. Something may also come under a mouse that rests.
    virtual void OnPointerMoved(const PointerEvent&) {}
    // Each press ends in a release, also when something else takes it over.
    virtual void OnPressed(const PointerEvent&) {}
    virtual void OnReleased(const PointerEvent&) {}
    // Released over the same target, without a drag between.
    virtual void OnClicked(const PointerEvent&) {}
    // Moved further than a finger trembles. Each drag ends too.
    virtual void OnDragBegan(const PointerEvent&) {}
    virtual void OnDragged(const PointerEvent&) {}
    virtual void OnDragEnded(const PointerEvent&) {}
    virtual void OnWheel(const PointerEvent&) {}
    // A finger goes down on something in this target, which takes drags. Answers true if that was only meant
    // to stop it: nothing else is pressed then.
    virtual bool OnHeld() { return false; }
};

}  // namespace Engine
