#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/UiElement.h"
#include "game/input/InputCommand.h"
#include "game/input/touch/FingerFilters.h"

namespace Quarro {

class CScreenTouch;

// An area where swiping up makes Pelko jump, and tapping makes him use what is in reach. The other swipes
// send a `LeftInputCommand`, `RightInputCommand` or `DownInputCommand`.
class GesturePanel : public ComponentOf<GesturePanel, UiElement> {
public:
    // The shortest swipe, as a fraction of the screen's height.
    static constexpr float MinSwipe = 1 / 30.0f;
    static constexpr double MaxTapSeconds = 0.6;

    void Construct(CScreenTouch& touch);

    // The latest command. A swipe's command doesn't expire until the finger is lifted.
    ReadOnlyProperty<Held<InputCommand>> Command() const { return _command; }

private:
    bool IsInArea(Vector2 screenPoint) const;
    void Touch(const ScreenTouch& touch);
    void Drag(const DragEvent& drag);
    void Swipe(Vector2 motion);

    BindTouchFingerFilter _touchFilter{[this](const ScreenTouch& touch) { return IsInArea(touch.Screen); }};
    BindDragFingerFilter _dragFilter{[this](const DragEvent& drag) { return IsInArea(drag.Cur); }};
    bool _detectingSwipe = false;
    bool _isDragging = false;
    bool _canClick = false;
    Vector2 _startPoint;
    double _pointerDownTime = 0;
    Property<Held<InputCommand>> _command{EmptyInputCommand::Cached()};
};

}  // namespace Quarro
