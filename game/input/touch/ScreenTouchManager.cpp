/*
 * Before each frame, copies the engine's touches into two finger slots, merges these into a third,
 * blended one, and runs the same cycle of down, move and up on each slot touched. `Track` only
 * records what a finger did, and `Step` later turns that into events on the `CScreenTouch` model,
 * so both fingers are up to date before the blended touch is computed. A slot is taken in `Track`
 * and freed in `Up`, and in between the engine's finger number ties the touches to it.
 */
#include "game/input/touch/ScreenTouchManager.h"

#include "engine/flow/Clocks.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/ui/PointerSystem.h"
#include "engine/ui/UiSystem.h"
#include "game/app/App.h"

#include <algorithm>

namespace Quarro {

using enum TouchPhaseEnum;

// A cancelled touch counts as lifted, so that its slot is freed. Whatever is neither a beginning
// nor an end counts as `Moved`, even if the finger rests.
static TouchPhaseEnum PhaseOf(FingerPhase phase) {
    if (phase == FingerPhase::Began) return PointerDown;
    bool isOver = phase == FingerPhase::Ended || phase == FingerPhase::Cancelled;
    return isOver ? PointerUp : Moved;
}

// Returns how far a finger must move to start a drag, in pixels. Smaller movements may be accidental.
static float MinDragPixels() {
    // In a window 1920 pixels wide, a drag starts at 19.2 pixels. Without a window, it starts at
    // 1280 * 0.01 = 12.8.
    const Window* window = Window::Current();
    float width = window ? static_cast<float>(window->Size().Value().X) : 1280;
    return width * ScreenTouchManager::DragThreshold;
}

CScreenTouch& ScreenTouchManager::Model() {
    if (!_model) {
        _model = CScreenTouch::GetOrCreate(*this);
        _model->AddTo(UntilDestroyed);
    }
    return *_model;
}

void ScreenTouchManager::OnCreated() {
    _input = &GetWorld().System<InputState>();
    _pointers = &GetWorld().System<PointerSystem>();
    _ui = &GetWorld().System<UiSystem>();
    // From here on `_model` is set, and `Process` and the methods it calls use it without
    // checking.
    Model();
    App::PreFrameScheduler().Subscribe([this] { Process(); }).AddTo(UntilDestroyed);
}

void ScreenTouchManager::Process() {
    ProcessWheel();
    _model->TouchCount.Set(static_cast<int>(_input->Touches().size()));
    // A finger without a touch in this frame keeps its old `Touch`, and only this flag keeps it
    // from being stepped again.
    _touch1.TouchedThisFrame = _touch2.TouchedThisFrame = false;
    for (const FingerTouch& touch : _input->Touches()) Track(touch);
    if (_touch1.TouchedThisFrame || _touch2.TouchedThisFrame) {
        // Must come before the steps below, since `Up` resets a lifted finger's phase to `None`
        // and the blended phase is derived from both.
        UpdateBlendedTouch();
        if (_touch1.TouchedThisFrame) Step(_touch1);
        if (_touch2.TouchedThisFrame) Step(_touch2);
        Step(_blendedTouch);
    }
    // Runs even in frames without touches: if both fingers are lifted together, the gesture ends
    // only in the frame after that.
    ProcessMultitouch();
}

void ScreenTouchManager::ProcessWheel() {
    const InputState::MouseState& mouse = _input->Mouse();
    if (mouse.Wheel.Y != 0 && !_ui->GraphicAt(mouse.Position)) _model->MouseZoom.Execute(mouse.Wheel.Y);
}

ScreenTouchManager::FingerData* ScreenTouchManager::Find(const FingerTouch& touch) {
    auto findFinger = [this](int engineFinger) {
        return _touch1.EngineFinger == engineFinger   ? &_touch1
               : _touch2.EngineFinger == engineFinger ? &_touch2
                                                      : nullptr;
    };
    bool isNew = touch.Phase == FingerPhase::Began;
    // A touch that begins isn't looked up by its number, but needs a free slot.
    FingerData* finger = isNew ? nullptr : findFinger(touch.FingerIndex);
    if (finger) return finger;
    // Touches that begin on a window are ignored, with one exception: if the window didn't react to the
    // finger and has gone since, the finger is followed from now on. So a player can put his thumb down
    // before the shutter in front of a level has opened.
    bool shouldFollow = isNew ? !_pointers->BeganOnUi(touch.FingerIndex)
                              : PhaseOf(touch.Phase) == Moved &&
                                    _pointers->BeganOnVanishedUi(touch.FingerIndex) &&
                                    !_ui->GraphicAt(touch.Position);
    // Null if both slots are taken. A third finger that began outside the UI stays ignored even
    // when a slot becomes free, since only fingers from vanished UI are picked up midway.
    return shouldFollow ? findFinger(NoFinger) : nullptr;
}

void ScreenTouchManager::Track(const FingerTouch& touch) {
    FingerData* finger = Find(touch);
    if (!finger) return;
    bool wasUntracked = std::exchange(finger->EngineFinger, touch.FingerIndex) == NoFinger;
    if (wasUntracked) finger->BeganOnVanishedUi = touch.Phase != FingerPhase::Began;
    finger->TouchedThisFrame = true;
    // A finger picked up midway is reported as `PointerDown` where it is now, so that `Down`
    // measures its drag from there.
    finger->Touch = {finger->Touch.Finger, wasUntracked ? PointerDown : PhaseOf(touch.Phase), touch.Position,
                     touch.Pressure};
}

void ScreenTouchManager::UpdateBlendedTouch() {
    const ScreenTouch &first = _touch1.Touch, &second = _touch2.Touch;
    ScreenTouch& blended = _blendedTouch.Touch;
    if (HaveBothTouches()) {
        // While one finger stays down, the blended touch neither begins nor ends.
        bool isAnyLifted = first.Phase == PointerUp || second.Phase == PointerUp;
        // Relies on the order of the enum's values. `PointerDown` with `Moved` gives `Moved`, and
        // so does `Moved` with `PointerUp`; only two lifted fingers give `PointerUp`.
        blended.Phase =
            isAnyLifted ? std::min(first.Phase, second.Phase) : std::max(first.Phase, second.Phase);
        blended.Screen = (first.Screen + second.Screen) / 2;
        blended.Pressure = (first.Pressure + second.Pressure) / 2;
    } else {
        blended = _touch2.TouchedThisFrame ? second : first;
        // The copy brought the real finger's name along. Without this line, `IsBlended` would fail
        // and the touch would be sent as a real finger's.
        blended.Finger = TouchFingerEnum::Blended;
    }
}

void ScreenTouchManager::Step(FingerData& finger) {
    switch (finger.Touch.Phase) {
        case PointerDown:
            return Down(finger);
        case Moved:
            return Move(finger);
        case PointerUp:
            return Up(finger);
        case None:
            return;
    }
}

void ScreenTouchManager::Down(FingerData& finger) {
    finger.Dragging = false;
    finger.PointerDownPosition = finger.Touch.Screen;
    finger.PointerDownTime = Clocks::Current().Now(TimeKind::Real);
    if (IsBlended(finger)) {
        _wasMultiTouch = HaveBothTouches();
    } else {
        _model->PointerDown.Execute(finger.Touch);
    }
}

void ScreenTouchManager::Move(FingerData& finger) {
    Vector2 position = finger.Touch.Screen;
    if (IsBlended(finger)) {
        // When a second finger lands at x = 300 while the first is at 100, the blended point jumps
        // from 100 to 200. It jumps back in the frame after one is lifted. A drag under way goes
        // on from the new point.
        if (std::exchange(_wasMultiTouch, HaveBothTouches()) != HaveBothTouches()) {
            // The point halfway between the fingers has jumped: that isn't a drag.
            finger.LastDragPosition = finger.PointerDownPosition = position;
            return;
        }
    }
    if (finger.Dragging) {
        SendDrag(finger, DragPhaseEnum::Drag, std::exchange(finger.LastDragPosition, position));
    } else if (Distance(finger.PointerDownPosition, position) >= MinDragPixels()) {
        finger.Dragging = true;
        // Starts from where the finger came down, so that the first `Drag` event makes up for the
        // threshold. Down at x = 100, start at 115, then 120: that event goes from 100 to 120.
        finger.LastDragPosition = finger.PointerDownPosition;
        SendDrag(finger, DragPhaseEnum::Start, position);
    }
}

void ScreenTouchManager::Up(FingerData& finger) {
    // Sent before the click or the end of the drag, so receivers hear of the lifted finger first.
    if (!IsBlended(finger)) _model->PointerUp.Execute(finger.Touch);
    if (std::exchange(finger.Dragging, false)) {
        SendDrag(finger, DragPhaseEnum::End, finger.Touch.Screen);
    } else if (!IsBlended(finger)) {
        Click(finger);
    }
    // Keeps `ProcessMultitouch` from sending the points of a finger lifted in this very frame.
    finger.Touch.Phase = None;
    finger.EngineFinger = NoFinger;
}

void ScreenTouchManager::Click(FingerData& finger) {
    double now = Clocks::Current().Now(TimeKind::Real);
    Vector2 position = finger.Touch.Screen;
    // Taps at 0, 0.3 and 0.5 seconds count as 1, 2 and 1, because the second one completes a pair
    // and resets the series below.
    finger.ClickSerie = now - finger.LastClickTime > MaxSecondsBetweenClicks ? 1 : finger.ClickSerie + 1;
    finger.LastClickTime = now;
    // The distance is checked here too, since a finger can pass the threshold in the frame in
    // which it is lifted, when `Move` isn't called.
    bool isClick = !finger.BeganOnVanishedUi &&
                   Distance(finger.PointerDownPosition, position) < MinDragPixels() &&
                   now - finger.PointerDownTime <= MaxClickSeconds;
    if (!isClick) {
        // A press that is too long or too far breaks the series, so the next tap is a first one
        // again.
        finger.ClickSerie = 0;
        return;
    }
    constexpr float DoubleClickDriftFactor = 2.2f;
    // The second tap may land up to 2.2 drag thresholds from the first, 28 pixels at a width of
    // 1280. Farther away it is sent as another single click. The first tap was sent as a single
    // click at once, without waiting for a second.
    bool isDouble = finger.ClickSerie == 2 &&
                    Distance(finger.LastClickPoint, position) < MinDragPixels() * DoubleClickDriftFactor;
    if (finger.ClickSerie == 2) finger.ClickSerie = 0;
    finger.LastClickPoint = position;
    (isDouble ? _model->DoubleClick : _model->SingleClick).Execute(finger.Touch);
}

// Starts in the first frame with both fingers and ends in the first one without. In between,
// points are sent only while both fingers are in the `Moved` phase.
void ScreenTouchManager::ProcessMultitouch() {
    bool hasBothTouches = HaveBothTouches();
    TwoPoints points{_touch1.Touch.Screen, _touch2.Touch.Screen};
    if (hasBothTouches && !_multitouching) {
        _multitouching = true;
        _model->StartMultitouch.Execute(points);
    } else if (hasBothTouches && _touch1.Touch.Phase == Moved && _touch2.Touch.Phase == Moved) {
        _model->ProcessMultitouch.Execute(points);
    } else if (!hasBothTouches && std::exchange(_multitouching, false)) {
        _model->EndMultitouch.Execute();
    }
}

// `DragSubject` decides whether the event goes out as a finger's drag or as the blended one. For a
// start or an end, callers pass the current point as `previous`.
void ScreenTouchManager::SendDrag(const FingerData& finger, DragPhaseEnum phase, Vector2 previous) {
    const ScreenTouch& touch = finger.Touch;
    ((*_model).*finger.DragSubject).Next({touch.Finger, phase, touch.Pressure, previous, touch.Screen});
}

}  // namespace Quarro
