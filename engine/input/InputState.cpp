#include "engine/input/InputState.h"

#include "engine/scene/Loop.h"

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

InputState::InputState(World& world) : InputState() {
    Loop& loop = world.GetLoop();
    loop.StepInput.Subscribe([this] { BeginStep(); }).AddTo(_disposables);
    loop.Between.Subscribe([this, &loop] { EndSteps(loop.Time().Delta() == 0); }).AddTo(_disposables);
}

void InputState::Show(Since since) {
    _since = static_cast<int>(since);
    _mouse.Buttons.Show(since);
    _mouse.Wheel = _wheel[_since];
    _keys.Show(since);
    _repeated.Show(since);
    for (Gamepad& gamepad : _gamepads) gamepad.Buttons.Show(since);
}

void InputState::Forget(Since since) {
    _touches[static_cast<int>(since)].Next();
    _mouse.Buttons.Forget(since);
    _wheel[static_cast<int>(since)] = {};
    _mouse.Wheel = _wheel[_since];
    _keys.Forget(since);
    _repeated.Forget(since);
    for (Gamepad& gamepad : _gamepads) gamepad.Buttons.Forget(since);
}

void InputState::BeginStep() {
    // What the one before has seen.
    if (_since == static_cast<int>(Since::LastStep)) Forget(Since::LastStep);
    Show(Since::LastStep);
}

void InputState::EndSteps(bool doesTimeStand) {
    if (_since == static_cast<int>(Since::LastStep) || doesTimeStand) Forget(Since::LastStep);
    Show(Since::LastFrame);
}

void InputState::NextFrame(float realSeconds) {
    Forget(Since::LastFrame);
    _text.clear();
    for (Gamepad& gamepad : _gamepads) {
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
    for (FingerTouches& touches : _touches) touches.Press(id, position, pressure);
}

void InputState::MoveFinger(std::int64_t id, Vector2 position, float pressure) {
    for (FingerTouches& touches : _touches) touches.Move(id, position, pressure);
}

void InputState::LiftFinger(std::int64_t id, bool isCancelled) {
    FingerPhase phase = isCancelled ? FingerPhase::Cancelled : FingerPhase::Ended;
    for (FingerTouches& touches : _touches) touches.Lift(id, phase);
}

void InputState::MoveMouse(Vector2 position) {
    _mouse.Position = position;
    _mouse.IsInside = true;
    MoveFinger(MouseFinger, position);
}

void InputState::SetMouseButton(MouseButton button, bool isDown) {
    if (!_mouse.Buttons.Set(button, isDown) || button != MouseButton::Left) return;
    if (isDown)
        PressFinger(MouseFinger, _mouse.Position);
    else
        LiftFinger(MouseFinger);
}

void InputState::TurnWheel(Vector2 notches) {
    for (Vector2& wheel : _wheel) wheel += notches;
    _mouse.Wheel = _wheel[_since];
}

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
