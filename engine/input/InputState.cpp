#include "engine/input/InputState.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

namespace {

constexpr std::int64_t MouseFinger = std::numeric_limits<std::int64_t>::min();
// A trigger that trembles around one border would click again and again.
constexpr float TriggerDown = 0.5f;
constexpr float TriggerUp = 0.4f;
// Sticks at rest drift by less than this.
constexpr float StickIsUsed = 0.3f;

}  // namespace

InputState::InputState() {
    _gamepads.reserve(8);
    _text.reserve(64);
    _composition.reserve(64);
}

void InputState::NextFrame(float realSeconds) {
    _touches.NextFrame();
    _mouse.Buttons.NextFrame();
    _mouse.Wheel = {};
    _keys.NextFrame();
    _repeated.NextFrame();
    _text.clear();
    for (Gamepad& gamepad : _gamepads) {
        gamepad.Buttons.NextFrame();
        bool isNew = false;
        for (Gamepad::Motor& motor : gamepad.Motors) {
            if (motor.Level == 0) continue;
            motor.SecondsLeft -= realSeconds;
            if (motor.SecondsLeft > 0) continue;
            motor = {};
            isNew = true;
        }
        if (isNew) SendMotors(gamepad);
    }
}

void InputState::PressFinger(std::int64_t id, Vector2 position, float pressure) {
    _touches.Press(id, position, pressure);
}

void InputState::MoveFinger(std::int64_t id, Vector2 position, float pressure) {
    _touches.Move(id, position, pressure);
}

void InputState::LiftFinger(std::int64_t id, bool isCancelled) {
    _touches.Lift(id, isCancelled ? FingerPhase::Cancelled : FingerPhase::Ended);
}

void InputState::MoveMouse(Vector2 position) {
    _mouse.Position = position;
    _mouse.IsInside = true;
    _touches.Move(MouseFinger, position, 1);
}

void InputState::SetMouseButton(MouseButton button, bool isDown) {
    if (!_mouse.Buttons.Set(button, isDown) || button != MouseButton::Left) return;
    if (isDown)
        _touches.Press(MouseFinger, _mouse.Position, 1);
    else
        _touches.Lift(MouseFinger, FingerPhase::Ended);
}

void InputState::TurnWheel(Vector2 notches) { _mouse.Wheel += notches; }

void InputState::SetKey(Key key, bool isDown) {
    if (_keys.Set(key, isDown) || !isDown) return;
    _repeated.Set(key, true);
    _repeated.Set(key, false);
}

void InputState::Type(std::string_view text) {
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

int InputState::AddGamepad(std::string name, std::string guid) {
    Gamepad& gamepad = _gamepads.emplace_back();
    int id = gamepad.Id = ++_lastGamepadId;
    gamepad.Name = std::move(name);
    gamepad.Guid = std::move(guid);
    GamepadsChanged.Next();
    return id;
}

void InputState::RemoveGamepad(int id) {
    if (std::erase_if(_gamepads, [id](const Gamepad& gamepad) { return gamepad.Id == id; }) == 0) return;
    if (_lastUsed.Value() == id) _lastUsed.Set(0);
    GamepadsChanged.Next();
}

Gamepad* InputState::Find(int id) {
    for (Gamepad& gamepad : _gamepads) {
        if (gamepad.Id == id) return &gamepad;
    }
    return nullptr;
}

const Gamepad* InputState::FindGamepad(int id) const { return const_cast<InputState*>(this)->Find(id); }

void InputState::SetGamepadButton(int id, GamepadButton button, bool isDown) {
    Gamepad* gamepad = Find(id);
    if (gamepad && gamepad->Buttons.Set(button, isDown) && isDown) _lastUsed.Set(id);
}

void InputState::SetGamepadAxis(int id, GamepadAxis axis, float value) {
    Gamepad* gamepad = Find(id);
    auto place = static_cast<std::size_t>(axis);
    if (!gamepad || place >= gamepad->Axes.size() || std::isnan(value)) return;
    gamepad->Axes[place] = std::clamp(value, -1.0f, 1.0f);
    if (axis == GamepadAxis::LeftTrigger || axis == GamepadAxis::RightTrigger) {
        auto button =
            axis == GamepadAxis::LeftTrigger ? GamepadButton::LeftTrigger : GamepadButton::RightTrigger;
        SetGamepadButton(id, button, value >= (gamepad->Buttons.IsDown(button) ? TriggerUp : TriggerDown));
    } else if (std::abs(value) > StickIsUsed) {
        _lastUsed.Set(id);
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

void InputState::ReleaseAll() {
    _touches.CancelAll();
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
