/*
 * Turns input events into state that the game can poll. Each event enters through `HandleEvent`,
 * which shows it to subscribers and then updates the state. Changes are tracked separately for the
 * frame and for the fixed step: an event is recorded for both, and `SelectPeriod` decides which of
 * the two the getters show. `BeginStep` switches to the step's view, `EndSteps` back to the
 * frame's, and `EndFrame` must come after the game has read its input, since it drops the frame's
 * changes and typed text.
 */
#include "engine/input/InputState.h"

#include "engine/scene/Loop.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

namespace {

// The mouse shares `_touches` with the fingers, so it needs an id that no finger has.
constexpr std::int64_t MouseFingerId = std::numeric_limits<std::int64_t>::min();
// A trigger's button goes down at the first level, and up again below the second. With a single level, a
// trembling trigger would click again and again.
constexpr float TriggerPressLevel = 0.5f;
constexpr float TriggerReleaseLevel = 0.4f;
// A stick counts as used if it is moved farther than this. Sticks at rest drift by less.
constexpr float StickUseThreshold = 0.3f;

}  // namespace

// Sets memory aside in advance. These sizes are not limits: a ninth gamepad makes the vector move
// its elements, which invalidates pointers and spans to them.
InputState::InputState() {
    _gamepads.reserve(8);
    _text.reserve(64);
    _composition.reserve(64);
}

InputState::InputState(World& world) : InputState() {
    Loop& loop = world.GetLoop();
    loop.SwitchInputToStep.Subscribe([this] { BeginStep(); }).AddTo(_disposables);
    // The time is read whenever the loop sends this, not once at the start, so pausing takes
    // effect in the same frame.
    loop.PlaceForDrawing.Subscribe([this, &loop] { EndSteps(loop.Time().Delta() == 0); }).AddTo(_disposables);
}

void InputState::SelectPeriod(InputPeriod period) {
    _selectedPeriod = static_cast<int>(period);
    _mouse.Buttons.SelectPeriod(period);
    // `_mouse.Wheel` is a copy, so it must be refreshed here. Touches need no such step, as
    // `Touches` looks up the selected period itself.
    _mouse.Wheel = _wheel[_selectedPeriod];
    _keys.SelectPeriod(period);
    _keyRepeats.SelectPeriod(period);
    for (Gamepad& gamepad : _gamepads) gamepad.Buttons.SelectPeriod(period);
}

// Drops the changes of one period only. The other period keeps its own, so a step that has seen a
// press doesn't hide it from the frame.
void InputState::ForgetChanges(InputPeriod period) {
    _touches[static_cast<int>(period)].Advance();
    _mouse.Buttons.ForgetChanges(period);
    _wheel[static_cast<int>(period)] = {};
    _mouse.Wheel = _wheel[_selectedPeriod];
    _keys.ForgetChanges(period);
    _keyRepeats.ForgetChanges(period);
    for (Gamepad& gamepad : _gamepads) gamepad.Buttons.ForgetChanges(period);
}

// In a frame with two steps, the first call finds the frame's period selected and keeps all
// changes since the last step. The second finds the step's period selected and drops them.
void InputState::BeginStep() {
    // From the frame's second step on, drop the changes that the previous step has already seen.
    if (_selectedPeriod == static_cast<int>(InputPeriod::SinceLastStep))
        ForgetChanges(InputPeriod::SinceLastStep);
    SelectPeriod(InputPeriod::SinceLastStep);
}

// If no step ran in this frame, its changes are kept for the next step, so a short press between
// two steps isn't lost. While time stands still they are dropped; otherwise the first step after a
// pause would see everything pressed during it.
void InputState::EndSteps(bool isTimeStopped) {
    if (_selectedPeriod == static_cast<int>(InputPeriod::SinceLastStep) || isTimeStopped)
        ForgetChanges(InputPeriod::SinceLastStep);
    SelectPeriod(InputPeriod::SinceLastFrame);
}

// Also runs the motors' clocks, on the time passed in rather than on the loop's. `_composition`
// stays, as composing can go on over many frames.
void InputState::EndFrame(float realSeconds) {
    ForgetChanges(InputPeriod::SinceLastFrame);
    _text.clear();
    for (Gamepad& gamepad : _gamepads) {
        bool hasStoppedMotor = false;
        for (Gamepad::Motor& motor : gamepad.Motors) {
            if (motor.Level == 0) continue;
            motor.SecondsLeft -= realSeconds;
            if (motor.SecondsLeft > 0) continue;
            motor = {};
            hasStoppedMotor = true;
        }
        // Sent once for both motors, because the hardware takes both levels together. A motor that
        // still has time left is sent again at its old level.
        if (hasStoppedMotor) SendMotors(gamepad);
    }
}

void InputState::HandleEvent(const InputEvent& event) {
    // Subscribers run before the switch, so they still see the state as it was before this event.
    EventReceived.Next(&event);
    bool isDown = event.Value > 0;
    switch (event.Kind) {
        case InputKind::PressFinger:
            return Press(event.DeviceId, event.PositionOrNotches, event.Value);
        case InputKind::MoveFinger:
            return Move(event.DeviceId, event.PositionOrNotches, event.Value);
        case InputKind::LiftFinger:
            return Lift(event.DeviceId, FingerPhase::Ended);
        case InputKind::CancelFinger:
            return Lift(event.DeviceId, FingerPhase::Cancelled);
        case InputKind::MoveMouse:
            _mouse.Position = event.PositionOrNotches;
            _mouse.IsOverWindow = true;
            return Move(MouseFingerId, event.PositionOrNotches, 1);
        case InputKind::LeaveMouse:
            _mouse.IsOverWindow = false;
            return;
        case InputKind::MouseButton:
            return HandleMouseButton(static_cast<MouseButton>(event.Code), isDown);
        case InputKind::TurnWheel:
            // Notches add up until the period ends: turning by 1 and then by 2 gives 3.
            for (Vector2& wheel : _wheel) wheel += event.PositionOrNotches;
            _mouse.Wheel = _wheel[_selectedPeriod];
            return;
        case InputKind::Key:
            return HandleKey(static_cast<Key>(event.Code), isDown);
        case InputKind::Type:
            return HandleText(event.Text);
        case InputKind::Compose:
            _composition = event.Text;
            return;
        case InputKind::AddGamepad:
        case InputKind::RemoveGamepad:
        case InputKind::GamepadButton:
        case InputKind::GamepadAxis:
            return HandleGamepadEvent(event);
        case InputKind::ReleaseAll:
            return HandleReleaseAll();
    }
}

void InputState::Press(std::int64_t finger, Vector2 position, float pressure) {
    for (FingerTouches& touches : _touches) touches.Press(finger, position, pressure);
}

void InputState::Move(std::int64_t finger, Vector2 position, float pressure) {
    for (FingerTouches& touches : _touches) touches.Move(finger, position, pressure);
}

void InputState::Lift(std::int64_t finger, FingerPhase phase) {
    for (FingerTouches& touches : _touches) touches.Lift(finger, phase);
}

// The press happens at the last known mouse position; a position in the button event itself is
// ignored. So the mouse must be moved there first.
void InputState::HandleMouseButton(MouseButton button, bool isDown) {
    if (!_mouse.Buttons.Set(button, isDown) || button != MouseButton::Left) return;
    if (isDown)
        Press(MouseFingerId, _mouse.Position, 1);
    else
        Lift(MouseFingerId, FingerPhase::Ended);
}

void InputState::HandleKey(Key key, bool isDown) {
    // Goes on only if the key was already down and is reported down again, which is a repeat.
    if (_keys.Set(key, isDown) || !isDown) return;
    // Released at once, so that the next repeat counts as going down again.
    _keyRepeats.Set(key, true);
    _keyRepeats.Set(key, false);
}

void InputState::HandleText(std::string_view text) {
    if (!_isTextInputActive) return;
    _text += text;
    _composition.clear();
}

void InputState::StartTextInput(const Rect& area) {
    _isTextInputActive = true;
    if (_hardware) _hardware->StartTextInput(area);
}

// Text typed in this frame is lost unless it was read before this call.
void InputState::StopTextInput() {
    if (!_isTextInputActive) return;
    _isTextInputActive = false;
    _text.clear();
    _composition.clear();
    if (_hardware) _hardware->StopTextInput();
}

void InputState::SetClipboard(std::string text) {
    if (_hardware)
        _hardware->SetClipboard(text);
    else
        _clipboard = std::move(text);
}

void InputState::HandleGamepadEvent(const InputEvent& event) {
    int id = static_cast<int>(event.DeviceId);
    if (event.Kind == InputKind::AddGamepad) {
        Gamepad& gamepad = _gamepads.emplace_back();
        // Ids start at 1, which leaves 0 free to mean "no gamepad".
        gamepad.Id = ++_lastGamepadId;
        gamepad.Name = event.Text;
        gamepad.ModelGuid = event.Model;
        GamepadsChanged.Next();
        return;
    }
    Gamepad* gamepad = Find(id);
    if (!gamepad) return;
    if (event.Kind == InputKind::RemoveGamepad) {
        // The pointer's distance from the first element is the index to erase. Afterwards
        // `gamepad` no longer points to the removed one, so the next line compares `id`.
        _gamepads.erase(_gamepads.begin() + (gamepad - _gamepads.data()));
        // Done before `GamepadsChanged` is sent, so its subscribers never find the removed
        // gamepad's id here.
        if (_lastUsedGamepadId.Value() == id) _lastUsedGamepadId.Set(0);
        GamepadsChanged.Next();
    } else if (event.Kind == InputKind::GamepadButton) {
        HandleGamepadButton(*gamepad, static_cast<GamepadButton>(event.Code), event.Value > 0);
    } else {
        HandleGamepadAxis(*gamepad, static_cast<GamepadAxis>(event.Code), event.Value);
    }
}

Gamepad* InputState::Find(int id) {
    for (Gamepad& gamepad : _gamepads) {
        if (gamepad.Id == id) return &gamepad;
    }
    return nullptr;
}

// The cast lets both variants share one search; `Find` itself changes nothing.
const Gamepad* InputState::FindGamepad(int id) const { return const_cast<InputState*>(this)->Find(id); }

// Only a real press makes this the last used gamepad, not a release or a repeated report.
void InputState::HandleGamepadButton(Gamepad& gamepad, GamepadButton button, bool isDown) {
    if (gamepad.Buttons.Set(button, isDown) && isDown) _lastUsedGamepadId.Set(gamepad.Id);
}

void InputState::HandleGamepadAxis(Gamepad& gamepad, GamepadAxis axis, float value) {
    auto index = static_cast<std::size_t>(axis);
    // A negative axis turns into a huge index, so one comparison rejects numbers that are too low
    // or too high. `std::clamp` would let NaN through.
    if (index >= gamepad.Axes.size() || std::isnan(value)) return;
    gamepad.Axes[index] = std::clamp(value, -1.0f, 1.0f);
    if (axis == GamepadAxis::LeftTrigger || axis == GamepadAxis::RightTrigger) {
        auto button =
            axis == GamepadAxis::LeftTrigger ? GamepadButton::LeftTrigger : GamepadButton::RightTrigger;
        // The level to reach depends on whether the button is down. For the values 0.45, 0.5, 0.45
        // and 0.39 it is up, down, down and up.
        HandleGamepadButton(
            gamepad, button,
            value >= (gamepad.Buttons.IsDown(button) ? TriggerReleaseLevel : TriggerPressLevel));
    } else if (std::abs(value) > StickUseThreshold) {
        _lastUsedGamepadId.Set(gamepad.Id);
    }
}

// Replaces the motor's level and remaining time, and leaves the other motor as it is. `EndFrame`
// counts the time down. A level or time of 0 or less switches the motor off.
void InputState::Rumble(int id, int motor, float level, float seconds) {
    Gamepad* gamepad = Find(id);
    if (!gamepad || motor < 0 || motor > 1) return;
    bool isOn = level > 0 && seconds > 0;
    gamepad->Motors[motor] = isOn ? Gamepad::Motor{std::min(level, 1.0f), seconds} : Gamepad::Motor{};
    SendMotors(*gamepad);
}

void InputState::StopRumble(int id) {
    Gamepad* gamepad = Find(id);
    // Gamepads at rest are skipped, so `HandleReleaseAll` can call this for each one without
    // sending needless commands.
    if (!gamepad || (gamepad->Motors[0].Level == 0 && gamepad->Motors[1].Level == 0)) return;
    gamepad->Motors = {};
    SendMotors(*gamepad);
}

void InputState::SendMotors(const Gamepad& gamepad) {
    if (_hardware) _hardware->SetMotors(gamepad.Id, gamepad.Motors[0].Level, gamepad.Motors[1].Level);
}

void InputState::HandleReleaseAll() {
    // Touches are cancelled rather than ended, so the game can tell this from a finger that was
    // lifted.
    for (FingerTouches& touches : _touches) touches.CancelAll();
    _mouse.Buttons.ReleaseAll();
    _mouse.IsOverWindow = false;
    _keys.ReleaseAll();
    _composition.clear();
    for (Gamepad& gamepad : _gamepads) {
        gamepad.Buttons.ReleaseAll();
        gamepad.Axes = {};
        StopRumble(gamepad.Id);
    }
}

}  // namespace Engine
