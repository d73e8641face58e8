#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/PointerTarget.h"

namespace Engine {

// Shows a part of larger content. Dragging or the mouse wheel scrolls it, and it coasts after a drag. Past an
// end, the content follows the finger at half speed, and springs back once released.
class ScrollArea : public ComponentOf<ScrollArea, PointerTarget> {
public:
    static void Describe(Description<ScrollArea>& fields);

    ScrollArea() { AcceptedInput = TakesDrag | TakesWheel; }

    // The content, on an object below this one.
    Ref<UiRect> Content;
    bool MovesX = false;
    bool MovesY = true;

    // The scroll position: (0, 0) shows the left and lower end of the content, (1, 1) the right and upper
    // one.
    const Property<Vector2>& Position() const { return _position; }
    void SetPosition(Vector2 position);
    // The fraction of the content that is visible along each axis, from 0 to 1.
    Vector2 VisibleFraction() const;
    void Stop();
    // Glides until a part of the content is in view, with a small margin around it.
    void ScrollIntoView(const UiRect& part);

    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;
    bool OnTouchBegan() override;
    void OnEnabled() override;
    void OnFrame() override;

private:
    // The content's lower left corner, relative to the area's. For content shorter than the area, Y compares
    // their upper edges instead.
    Vector2 Offset() const;
    // The lowest offset that scrolling allows; the highest is 0.
    Vector2 MinOffset() const;
    void SetOffset(Vector2 offset);
    void GlideTo(Vector2 offset);
    Vector2 AdvanceOffset(Vector2 offset, float seconds);
    static Vector2 Overshoot(Vector2 offset, Vector2 minOffset);

    Property<Vector2> _position{Vector2{0, 1}};
    Vector2 _velocity;
    Vector2 _dragDelta;
    Vector2 _glideTarget;
    bool _isGliding = false;
    bool _isDragging = false;
    bool _isPositionApplied = false;
};

}  // namespace Engine
