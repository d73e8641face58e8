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

// Turns fingers, and the mouse as one, into taps, drags and gestures. It follows the first two that touch no
// window. Works in the pre-frame pass, so that whoever steers by touch is as fast as with keys.
class ScreenTouchManager : public ComponentOf<ScreenTouchManager> {
public:
    // In real seconds.
    static constexpr float DoubleClickDelay = 0.4f;
    static constexpr float LongestClick = 0.3f;
    // A finger that moved less has not moved: a part of the screen's width.
    static constexpr float DragThreshold = 0.01f;

    // On the manager's object, made at the first call.
    CScreenTouch& Model();

    void OnCreated() override;

private:
    // A finger from when it goes down until it is lifted, or what both do together.
    struct FingerData {
        explicit FingerData(TouchFingerEnum finger, Subject<DragEvent> CScreenTouch::*drags) : Drags(drags) {
            Touch.Finger = finger;
        }

        Subject<DragEvent> CScreenTouch::*Drags;
        // The engine's number of the finger, -1 for none.
        int Number = -1;
        ScreenTouch Touch;
        bool TouchedThisFrame = false;
        bool Dragging = false;
        Vector2 PointerDownPosition;
        Vector2 LastDragPosition;
        double PointerDownTime = 0;
        double LastClickTime = 0;
        // How far a double click has got.
        int ClickSerie = 0;
        Vector2 LastClickPoint;
    };

    void Process();
    void ProcessWheel();
    FingerData* Find(const FingerTouch& touch);
    void Take(const FingerTouch& touch);
    void Blend();
    void Step(FingerData& finger);
    void Down(FingerData& finger);
    void Move(FingerData& finger);
    void Up(FingerData& finger);
    void Click(FingerData& finger);
    void ProcessMultitouch();
    void Tell(const FingerData& finger, DragPhaseEnum phase, Vector2 previous);
    // Or lifted just now.
    bool AreBothDown() const { return _touch1.TouchedThisFrame && _touch2.TouchedThisFrame; }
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
