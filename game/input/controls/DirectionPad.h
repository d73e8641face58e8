#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "engine/scene/Ref.h"
#include "engine/ui/UiElement.h"
#include "game/input/DirectionPress.h"
#include "game/input/touch/ScreenTouch.h"

#include <vector>

namespace Quarro {

class CScreenTouch;
class ControlButtonView;
enum class SensitivityEnum;

// Four on-screen arrows. The thumb can slide from one arrow to another without being lifted.
class DirectionPad : public ComponentOf<DirectionPad, UiElement> {
public:
    // How far from the middle a thumb must be to press an arrow, as a fraction of the pad's radius.
    static constexpr float HighSensitiveThreshold = 0.05f;
    static constexpr float MediumSensitiveThreshold = 0.15f;
    static constexpr float LowSensitiveThreshold = 0.3f;

    static void Describe(Description<DirectionPad>& fields);

    void Configure(CScreenTouch& touch, const Property<SensitivityEnum>& horizontalSense,
                   const Property<SensitivityEnum>& verticalSense);
    // Sets which arrows can be pressed, and hides the others.
    void SetAvailable(DirectionEnum directions);
    // Sets which arrows a hint points at.
    void SetHighlighted(DirectionEnum directions);
    // Sets whether the pad reacts to touches. Switching it off releases the pressed arrow. If a thumb is on
    // the pad when it is switched on again, that thumb steers at once.
    void SetAcceptingTouches(bool isAccepting);

    // How far the thumb pushes along each axis, from -1 to 1. 0 if no arrow on that axis is pressed.
    ReadOnlyProperty<Vector2> Raw() const { return _raw; }
    // The pressed arrow, or `None`. If the thumb presses two arrows at once, the one closer to the thumb.
    ReadOnlyProperty<DirectionEnum> Direction() const { return _primaryDir; }
    // Reports the arrow that a thumb comes down on, and cancels the press once the thumb has slid on to
    // another.
    Stream<DirectionPress> Presses() const { return _presses; }

    void OnStarted() override;

private:
    struct Arrow {
        DirectionEnum Direction;
        Ref<ControlButtonView>& View;
    };
    std::array<Arrow, 4> Arrows();
    void TouchDown(const ScreenTouch& touch);
    void Drag(const DragEvent& drag);
    void Steer(TouchFingerEnum finger, Vector2 screenPoint);
    void Release();
    void UpdateDirection();

    // How far outside the pad a thumb can still steer, in canvas units.
    float _radiusOffset = 100;
    Ref<ControlButtonView> _leftButton, _rightButton, _upButton, _downButton;

    float _padRadius = 1;
    const Property<SensitivityEnum>* _horizontalSensitivity = nullptr;
    const Property<SensitivityEnum>* _verticalSensitivity = nullptr;
    DirectionEnum _availableArrows = DirectionEnum::All;
    bool _isAcceptingTouches = true;
    TouchFingerEnum _activeFinger = TouchFingerEnum::None;
    // While the pad ignores touches: the finger that steered before, and all that have come down since,
    // newest last. Once the pad accepts touches again, the newest finger that is on the pad steers.
    std::vector<ScreenTouch> _waitingFingers;
    // The last position of the active finger, in screen pixels.
    Vector2 _lastScreenPoint;
    // The active finger's position relative to the middle of the pad, in canvas units. Zero without a finger.
    Vector2 _position;
    Property<Vector2> _raw;
    Property<DirectionEnum> _primaryDir{DirectionEnum::None};
    // The arrow on which the thumb came down. `None` once it has slid to another.
    DirectionEnum _initialArrow = DirectionEnum::None;
    Subject<DirectionPress> _presses;
};

}  // namespace Quarro
