#pragma once

#include "engine/input/FingerTouch.h"
#include "engine/scene/ComponentType.h"
#include "game/input/touch/CScreenTouch.h"

namespace Engine {
class InputState;
class PointerSystem;
class UiSystem;
}  // namespace Engine

namespace Quarro {

// Turns touches into taps, drags and two-finger gestures. The mouse counts as a finger. Follows the first two
// fingers that don't come down on a window. Runs in the pre-frame pass, so that Pelko reacts to touches as
// quickly as to keys.
class ScreenTouchManager : public ComponentOf<ScreenTouchManager> {
public:
    // Both in real seconds.
    static constexpr float MaxSecondsBetweenClicks = 0.4f;
    static constexpr float MaxClickSeconds = 0.3f;
    // How far a finger must move to start a drag, as a fraction of the screen's width.
    static constexpr float DragThreshold = 0.01f;

    // Returns this object's `CScreenTouch`, created on the first call.
    CScreenTouch& Model();

    void OnCreated() override;

private:
    static constexpr int NoFinger = -1;

    // The state of one finger, or of the two blended into one.
    struct FingerData {
        explicit FingerData(TouchFingerEnum finger, Subject<DragEvent> CScreenTouch::*dragSubject)
            : DragSubject(dragSubject) {
            Touch.Finger = finger;
        }

        Subject<DragEvent> CScreenTouch::*DragSubject;
        // The engine's number for the finger. `NoFinger` while none is down.
        int EngineFinger = NoFinger;
        ScreenTouch Touch;
        bool TouchedThisFrame = false;
        bool Dragging = false;
        Vector2 PointerDownPosition;
        Vector2 LastDragPosition;
        double PointerDownTime = 0;
        double LastClickTime = 0;
        // The number of taps in a row, for double taps.
        int ClickSerie = 0;
        // Whether the finger came down on UI that has vanished since. Such a finger can drag, but not tap.
        bool BeganOnVanishedUi = false;
        Vector2 LastClickPoint;
    };

    void Process();
    void ProcessWheel();
    // Returns the state for this touch, a free one if the touch is new. Null if the touch must be ignored.
    FingerData* Find(const FingerTouch& touch);
    void Track(const FingerTouch& touch);
    void UpdateBlendedTouch();
    void Step(FingerData& finger);
    void Down(FingerData& finger);
    void Move(FingerData& finger);
    void Up(FingerData& finger);
    void Click(FingerData& finger);
    void ProcessMultitouch();
    void SendDrag(const FingerData& finger, DragPhaseEnum phase, Vector2 previous);
    // Still true in the frame in which a finger is lifted.
    bool HaveBothTouches() const { return _touch1.TouchedThisFrame && _touch2.TouchedThisFrame; }
    static bool IsBlended(const FingerData& finger) {
        return finger.Touch.Finger == TouchFingerEnum::Blended;
    }

    FingerData _touch1{TouchFingerEnum::Touch1, &CScreenTouch::FingerDrag};
    FingerData _touch2{TouchFingerEnum::Touch2, &CScreenTouch::FingerDrag};
    FingerData _blendedTouch{TouchFingerEnum::Blended, &CScreenTouch::BlendedDrag};
    bool _wasMultiTouch = false;
    bool _multitouching = false;
    InputState* _input = nullptr;
    PointerSystem* _pointers = nullptr;
    UiSystem* _ui = nullptr;
    Held<CScreenTouch> _model;
};

}  // namespace Quarro
