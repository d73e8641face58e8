#include "engine/input/InputState.h"

#include "engine/scene/Loop.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

namespace {

constexpr std::int64_t MouseFinger = std::numeric_limits<std::int64_t>::min();
// A trigger counts as a pressed button from the first value up, and as released below the second. With a
// single limit, a trembling trigger would click again and again.
constexpr float TriggerPressLevel = 0.5f;
constexpr float TriggerReleaseLevel = 0.4f;
// Sticks at rest drift by less than this.
constexpr float StickDeadZone = 0.3f;

}  // namespace

InputState::InputState() {
    _gamepads.reserve(8);
    _text.reserve(64);
    _composition.reserve(64);
}

InputState::InputState(World& world) : InputState() {
    Loop& loop = world.GetLoop();
    loop.StepInput.Subscribe([this] { BeginStep(); }).AddTo(_disposables);
    loop.AfterFixedSteps.Subscribe([this, &loop] { EndSteps(loop.Time().Delta() == 0); }).AddTo(_disposables);
}

void InputState::ReportSince(Since since) {
    _since = static_cast<int>(since);
    _mouse.Buttons.ReportSince(since);
    _mouse.Wheel = _wheel[_since];
    _keys.ReportSince(since);
    _repeated.ReportSince(since);
    for (Gamepad& gamepad : _gamepads) gamepad.Buttons.ReportSince(since);
}

void InputState::ForgetChanges(Since since) {
    _touches[static_cast<int>(since)].Next();
    _mouse.Buttons.ForgetChanges(since);
    _wheel[static_cast<int>(since)] = {};
    _mouse.Wheel = _wheel[_since];
    _keys.ForgetChanges(since);
    _repeated.ForgetChanges(since);
    for (Gamepad& gamepad : _gamepads) gamepad.Buttons.ForgetChanges(since);
}

void InputState::BeginStep() {
    // From the frame's second step on, drop the changes that the previous step has already seen.
    if (_since == static_cast<int>(Since::LastStep)) ForgetChanges(Since::LastStep);
    ReportSince(Since::LastStep);
}

void InputState::EndSteps(bool isTimeStopped) {
    if (_since == static_cast<int>(Since::LastStep) || isTimeStopped) ForgetChanges(Since::LastStep);
    ReportSince(Since::LastFrame);
}

void InputState::NextFrame(float realSeconds) {
    ForgetChanges(Since::LastFrame);
    _text.clear();
    for (Gamepad& gamepad : _gamepads) {
        bool hasStopped = false;
        for (Gamepad::Motor& motor : gamepad.Motors) {
            if (motor.Level == 0) continue;
            motor.SecondsLeft -= realSeconds;
            if (motor.SecondsLeft > 0) continue;
            motor = {};
            hasStopped = true;
        }
        if (hasStopped) SendMotors(gamepad);
    }
}

void InputState::HandleEvent(const InputEvent& event) {
    EventReceived.Next(&event);
    bool isDown = event.Value > 0;
    switch (event.Kind) {
        case InputKind::PressFinger:
            return Press(event.Device, event.Place, event.Value);
        case InputKind::MoveFinger:
            return Move(event.Device, event.Place, event.Value);
        case InputKind::LiftFinger:
            return Lift(event.Device, FingerPhase::Ended);
        case InputKind::CancelFinger:
            return Lift(event.Device, FingerPhase::Cancelled);
        case InputKind::MoveMouse:
            _mouse.Position = event.Place;
            _mouse.IsInside = true;
            return Move(MouseFinger, event.Place, 1);
        case InputKind::LeaveMouse:
            _mouse.IsInside = false;
            return;
        case InputKind::MouseButton:
            return HandleMouseButton(static_cast<MouseButton>(event.Code), isDown);
        case InputKind::TurnWheel:
            for (Vector2& wheel : _wheel) wheel += event.Place;
            _mouse.Wheel = _wheel[_since];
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
            return HandleGamepad(event);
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

void InputState::HandleMouseButton(MouseButton button, bool isDown) {
    if (!_mouse.Buttons.Set(button, isDown) || button != MouseButton::Left) return;
    if (isDown)
        Press(MouseFinger, _mouse.Position, 1);
    else
        Lift(MouseFinger, FingerPhase::Ended);
}

void InputState::HandleKey(Key key, bool isDown) {
    if (_keys.Set(key, isDown) || !isDown) return;
    _repeated.Set(key, true);
    _repeated.Set(key, false);
}

void InputState::HandleText(std::string_view text) {
    if (!_isTextStarted) return;
    _text += text;
    _composition.clear();
}

void InputState::StartText(const Rect& area) {
    _isTextStarted = true;
    if (_hardware) _hardware->StartText(area);
}

void InputState::StopText() {
    if (!_isTextStarted) return;
    _isTextStarted = false;
    _text.clear();
    _composition.clear();
    if (_hardware) _hardware->StopText();
}

void InputState::SetClipboard(std::string text) {
    if (_hardware)
        _hardware->SetClipboard(text);
    else
        _clipboard = std::move(text);
}

void InputState::HandleGamepad(const InputEvent& event) {
    int id = static_cast<int>(event.Device);
    if (event.Kind == InputKind::AddGamepad) {
        Gamepad& gamepad = _gamepads.emplace_back();
        gamepad.Id = ++_lastGamepadId;
        gamepad.Name = event.Text;
        gamepad.Guid = event.Model;
        GamepadsChanged.Next();
        return;
    }
    Gamepad* gamepad = Find(id);
    if (!gamepad) return;
    if (event.Kind == InputKind::RemoveGamepad) {
        _gamepads.erase(_gamepads.begin() + (gamepad - _gamepads.data()));
        if (_lastUsedGamepad.Value() == id) _lastUsedGamepad.Set(0);
        GamepadsChanged.Next();
    } else if (event.Kind == InputKind::GamepadButton) {
        SetButton(*gamepad, static_cast<GamepadButton>(event.Code), event.Value > 0);
    } else {
        SetAxis(*gamepad, static_cast<GamepadAxis>(event.Code), event.Value);
    }
}

Gamepad* InputState::Find(int id) {
    for (Gamepad& gamepad : _gamepads) {
        if (gamepad.Id == id) return &gamepad;
    }
    return nullptr;
}

const Gamepad* InputState::FindGamepad(int id) const { return const_cast<InputState*>(this)->Find(id); }

void InputState::SetButton(Gamepad& gamepad, GamepadButton button, bool isDown) {
    if (gamepad.Buttons.Set(button, isDown) && isDown) _lastUsedGamepad.Set(gamepad.Id);
}

void InputState::SetAxis(Gamepad& gamepad, GamepadAxis axis, float value) {
    auto index = static_cast<std::size_t>(axis);
    if (index >= gamepad.Axes.size() || std::isnan(value)) return;
    gamepad.Axes[index] = std::clamp(value, -1.0f, 1.0f);
    if (axis == GamepadAxis::LeftTrigger || axis == GamepadAxis::RightTrigger) {
        auto button =
            axis == GamepadAxis::LeftTrigger ? GamepadButton::LeftTrigger : GamepadButton::RightTrigger;
        SetButton(gamepad, button,
                  value >= (gamepad.Buttons.IsDown(button) ? TriggerReleaseLevel : TriggerPressLevel));
    } else if (std::abs(value) > StickDeadZone) {
        _lastUsedGamepad.Set(gamepad.Id);
    }
}

void InputState::Rumble(int id, int motor, float level, float seconds) {
    Gamepad* gamepad = Find(id);
    if (!gamepad || motor < 0 || motor > 1) return;
    bool isOn = level > 0 && seconds > 0;
    gamepad->Motors[motor] = isOn ? Gamepad::Motor{std::min(level, 1.0f), seconds} : Gamepad::Motor{};
    SendMotors(*gamepad);
}

void InputState::StopRumble(int id) {
    Gamepad* gamepad = Find(id);
    if (!gamepad || (gamepad->Motors[0].Level == 0 && gamepad->Motors[1].Level == 0)) return;
    gamepad->Motors = {};
    SendMotors(*gamepad);
}

void InputState::SendMotors(const Gamepad& gamepad) {
    if (_hardware) _hardware->SetMotors(gamepad.Id, gamepad.Motors[0].Level, gamepad.Motors[1].Level);
}

void InputState::HandleReleaseAll() {
    for (FingerTouches& touches : _touches) touches.CancelAll();
    _mouse.Buttons.ReleaseAll();
    _mouse.IsInside = false;
    _keys.ReleaseAll();
    _composition.clear();
    for (Gamepad& gamepad : _gamepads) {
        gamepad.Buttons.ReleaseAll();
        gamepad.Axes = {};
        StopRumble(gamepad.Id);
    }
}

}  // namespace Engine
