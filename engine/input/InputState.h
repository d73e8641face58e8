#pragma once

#include "engine/base/Rect.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "engine/input/FingerTouches.h"
#include "engine/input/Gamepad.h"
#include "engine/input/InputEvent.h"
#include "engine/input/Key.h"
#include "engine/scene/World.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

NAMED_ENUM(MouseButton, Left, Middle, Right, Back, Forward)
constexpr int MouseButtonCount = 5;

// What the game can ask the devices to do.
class InputHardware {
public:
    virtual ~InputHardware() = default;
    // Levels go from 0 to 1. Each lasts until it is set again, but for 5 seconds at most.
    virtual void SetMotors(int gamepadId, float heavyLevel, float lightLevel) = 0;
    // Starts text input, and opens a phone's keyboard. `area` is where the text appears, in pixels from the
    // lower left corner, so that the keyboard can keep clear of it.
    virtual void StartTextInput(const Rect& area) = 0;
    virtual void StopTextInput() = 0;
    // The text that the player copied last, in any program.
    virtual std::string Clipboard() { return {}; }
    virtual void SetClipboard(const std::string&) {}
};

// The player's input in the current frame. The game can read it at any time. Devices, scripts and tests
// report new input between two frames.
//
// In a frame, changes are those since the last frame; in a fixed step, those since the last step. So exactly
// one step sees each press. Typed text is always that of the whole frame. While game time stands still, only
// frames see changes.
class InputState : public WorldSystem {
public:
    InputState();
    explicit InputState(World& world);

    // Touches in the order in which they began, including those that end in this frame.
    std::span<const FingerTouch> Touches() const { return _touches[_selectedPeriod].All(); }

    struct MouseState {
        ButtonStates<MouseButton, MouseButtonCount> Buttons;
        // In pixels from the lower left corner. Updated even while no button is down.
        Vector2 Position;
        // Notches turned since the last frame or step, up and right being positive.
        Vector2 Wheel;
        bool IsOverWindow = false;
    };
    const MouseState& Mouse() const { return _mouse; }

    bool IsDown(Key key) const { return _keys.IsDown(key); }
    bool WentDown(Key key) const { return _keys.WentDown(key); }
    bool WentUp(Key key) const { return _keys.WentUp(key); }
    // Also true each time a held key repeats, as when editing text.
    bool WentDownOrRepeated(Key key) const { return _keys.WentDown(key) || _keyRepeats.WentDown(key); }
    const ButtonStates<Key, ScancodeCount>& Keys() const { return _keys; }

    // In the order in which they were connected. Valid until the next frame.
    std::span<const Gamepad> Gamepads() const { return _gamepads; }
    // Returns null once the gamepad has been disconnected.
    const Gamepad* FindGamepad(int id) const;
    // The id of the gamepad whose button or stick was used last; 0 if none has been used yet, or if that one
    // has been disconnected.
    const Property<int>& LastUsedGamepadId() const { return _lastUsedGamepadId; }
    // Sent when a gamepad is connected or disconnected.
    Subject<> GamepadsChanged;
    // Runs a gamepad's heavy motor (0) or light motor (1) at a level from 0 to 1. Level 0 stops the motor.
    void Rumble(int gamepadId, int motor, float level, float seconds);
    void StopRumble(int gamepadId);

    // The text typed since the last frame. Always empty before `StartTextInput` and after `StopTextInput`.
    const std::string& TypedText() const { return _text; }
    // Text that is still being composed with an input method, as for Chinese or Japanese.
    const std::string& Composition() const { return _composition; }
    void StartTextInput(const Rect& area);
    void StopTextInput();
    bool IsTextInputActive() const { return _isTextInputActive; }
    std::string Clipboard() const { return _hardware ? _hardware->Clipboard() : _clipboard; }
    void SetClipboard(std::string text);

    // --- For input sources ---

    // Called at the end of each frame: later events belong to the next one.
    void EndFrame(float realSeconds);
    // Called by the loop: `BeginStep` before each fixed step, `EndSteps` once per frame, after any fixed
    // steps.
    void BeginStep();
    void EndSteps(bool isTimeStopped);

    // Handles an input event of any kind. The methods from `PressFinger` to `ReleaseAll` are shorthands for
    // this.
    void HandleEvent(const InputEvent& event);
    // Sent before an event is handled.
    Subject<const InputEvent*> EventReceived;

    void PressFinger(std::int64_t id, Vector2 position, float pressure = 1) {
        HandleEvent({.Kind = InputKind::PressFinger,
                     .DeviceId = id,
                     .PositionOrNotches = position,
                     .Value = pressure});
    }
    void MoveFinger(std::int64_t id, Vector2 position, float pressure = 1) {
        HandleEvent({.Kind = InputKind::MoveFinger,
                     .DeviceId = id,
                     .PositionOrNotches = position,
                     .Value = pressure});
    }
    void LiftFinger(std::int64_t id) { HandleEvent({.Kind = InputKind::LiftFinger, .DeviceId = id}); }
    void CancelFinger(std::int64_t id) { HandleEvent({.Kind = InputKind::CancelFinger, .DeviceId = id}); }
    void MoveMouse(Vector2 position) {
        HandleEvent({.Kind = InputKind::MoveMouse, .PositionOrNotches = position});
    }
    void LeaveMouse() { HandleEvent({.Kind = InputKind::LeaveMouse}); }
    void SetMouseButton(MouseButton button, bool isDown) {
        HandleEvent(
            {.Kind = InputKind::MouseButton, .Code = static_cast<int>(button), .Value = isDown * 1.0f});
    }
    void TurnWheel(Vector2 notches) {
        HandleEvent({.Kind = InputKind::TurnWheel, .PositionOrNotches = notches});
    }
    // Calling this again while the key is held makes it repeat: see `WentDownOrRepeated`.
    void SetKey(Key key, bool isDown) {
        HandleEvent({.Kind = InputKind::Key, .Code = static_cast<int>(key), .Value = isDown * 1.0f});
    }
    void TypeText(std::string_view text) { HandleEvent({.Kind = InputKind::Type, .Text = text}); }
    void Compose(std::string_view text) { HandleEvent({.Kind = InputKind::Compose, .Text = text}); }
    // Returns the new gamepad's id.
    int AddGamepad(std::string_view name, std::string_view modelGuid) {
        HandleEvent({.Kind = InputKind::AddGamepad, .Text = name, .Model = modelGuid});
        return _lastGamepadId;
    }
    void RemoveGamepad(int id) { HandleEvent({.Kind = InputKind::RemoveGamepad, .DeviceId = id}); }
    void SetGamepadButton(int id, GamepadButton button, bool isDown) {
        HandleEvent({.Kind = InputKind::GamepadButton,
                     .DeviceId = id,
                     .Code = static_cast<int>(button),
                     .Value = isDown * 1.0f});
    }
    void SetGamepadAxis(int id, GamepadAxis axis, float value) {
        HandleEvent(
            {.Kind = InputKind::GamepadAxis, .DeviceId = id, .Code = static_cast<int>(axis), .Value = value});
    }
    // Cancels touches, releases all keys and buttons, and stops motors. Called when the game loses the focus
    // or goes to the background.
    void ReleaseAll() { HandleEvent({}); }
    // Sets the hardware that the game can control; null means none. Set it to null before the hardware is
    // destroyed.
    void SetHardware(InputHardware* hardware) { _hardware = hardware; }

private:
    void SelectPeriod(InputPeriod period);
    void ForgetChanges(InputPeriod period);
    void HandleMouseButton(MouseButton button, bool isDown);
    void HandleKey(Key key, bool isDown);
    void HandleText(std::string_view text);
    void HandleGamepadEvent(const InputEvent& event);
    void HandleGamepadButton(Gamepad& gamepad, GamepadButton button, bool isDown);
    void HandleGamepadAxis(Gamepad& gamepad, GamepadAxis axis, float value);
    void HandleReleaseAll();
    // For fingers, and for the mouse's left button, which counts as a finger.
    void Press(std::int64_t finger, Vector2 position, float pressure);
    void Move(std::int64_t finger, Vector2 position, float pressure);
    void Lift(std::int64_t finger, FingerPhase phase);
    Gamepad* Find(int id);
    void SendMotors(const Gamepad& gamepad);

    int _selectedPeriod = 0;
    FingerTouches _touches[2];
    MouseState _mouse;
    Vector2 _wheel[2];
    ButtonStates<Key, ScancodeCount> _keys;
    ButtonStates<Key, ScancodeCount> _keyRepeats;
    std::vector<Gamepad> _gamepads;
    int _lastGamepadId = 0;
    Property<int> _lastUsedGamepadId;
    std::string _text;
    std::string _composition;
    bool _isTextInputActive = false;
    // The clipboard if there is no `_hardware`.
    std::string _clipboard;
    InputHardware* _hardware = nullptr;
    Disposables _disposables;
};

}  // namespace Engine
