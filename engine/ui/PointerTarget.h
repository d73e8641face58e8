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

// What a pointer target takes; the rest goes to the next one above it in the tree.
enum PointerKinds : std::uint8_t { TakesHover = 1, TakesPress = 2, TakesDrag = 4, TakesWheel = 8 };

// Base of what reacts to fingers and the mouse. They reach it through its own graphics and those below it.
class PointerTarget : public ComponentOf<PointerTarget, UiElement> {
public:
    std::uint8_t Takes = TakesHover | TakesPress;

    virtual void OnPointerEntered(const PointerEvent&) {}
    virtual void OnPointerExited(const PointerEvent&) {}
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
};

}  // namespace Engine
