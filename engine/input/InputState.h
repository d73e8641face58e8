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
    // Levels from 0 to 1, until set again.
    virtual void SetMotors(int gamepad, float heavy, float light) = 0;
    // Opens a phone's keyboard beside this area, in pixels from the lower left corner.
    virtual void StartText(const Rect& area) = 0;
    virtual void StopText() = 0;
    // What the player has copied, here or in other programs.
    virtual std::string Clipboard() { return {}; }
    virtual void SetClipboard(const std::string&) {}
};

// The player's input, as of this frame. The game can read it at any time; the devices, a robot or a test
// report new input between two frames.
//
// Within a fixed step, presses, releases, touches and the wheel count from the last fixed step instead, so
// that each press is seen once, however many steps or frames there are. Typed text is the exception: it
// belongs to frames. Steps never see input from a time when game time stood still.
class InputState : public WorldSystem {
public:
    InputState();
    explicit InputState(World& world);

    // Touches in the order in which they began, including those that end in this frame.
    std::span<const FingerTouch> Touches() const { return _touches[_since].All(); }

    struct MouseState {
        ButtonStates<MouseButton, MouseButtonCount> Buttons;
        // Known even while no button is down. In pixels from the lower left corner.
        Vector2 Position;
        // Notches turned since the last frame or step, up and right being positive.
        Vector2 Wheel;
        // Whether it is over the window at all.
        bool IsInside = false;
    };
    const MouseState& Mouse() const { return _mouse; }

    bool IsDown(Key key) const { return _keys.IsDown(key); }
    bool WentDown(Key key) const { return _keys.WentDown(key); }
    bool WentUp(Key key) const { return _keys.WentUp(key); }
    // Went down, or has been held long enough to repeat, as when editing text.
    bool WasTyped(Key key) const { return _keys.WentDown(key) || _repeated.WentDown(key); }
    const ButtonStates<Key, KeyCount>& Keys() const { return _keys; }

    // In the order in which they were connected. Valid until the next frame.
    std::span<const Gamepad> Gamepads() const { return _gamepads; }
    // Returns null once it has gone.
    const Gamepad* FindGamepad(int id) const;
    // The id of the gamepad whose button or stick was last used; 0 before that, and once it has gone.
    const Property<int>& LastUsedGamepad() const { return _lastUsed; }
    // Sent when a gamepad comes or goes.
    Subject<> GamepadsChanged;
    // Runs a motor for a while, without changing the other one. Level 0 stops it.
    void Rumble(int gamepad, int motor, float level, float seconds);
    void StopRumble(int gamepad);

    // What was typed since the last frame. Only between `StartText` and `StopText`.
    const std::string& Text() const { return _text; }
    // Text that an input method hasn't settled yet, as in Chinese or Japanese.
    const std::string& Composition() const { return _composition; }
    void StartText(const Rect& area);
    void StopText();
    bool IsTextStarted() const { return _isTextStarted; }
    std::string Clipboard() const { return _hardware ? _hardware->Clipboard() : _clipboard; }
    void SetClipboard(std::string text);

    // --- For input sources ---

    // Called once a frame, before the new events.
    void NextFrame(float realSeconds);
    // Called by the world's loop before each fixed step, and after those of a frame.
    void BeginStep();
    void EndSteps(bool isTimeStopped);

    // All input passes through here. The methods below call it, one for each kind of event.
    void Take(const InputEvent& event);
    // Sent before an event is handled.
    Subject<const InputEvent*> EventReceived;

    void PressFinger(std::int64_t id, Vector2 position, float pressure = 1) {
        Take({.Kind = InputKind::PressFinger, .Device = id, .Place = position, .Value = pressure});
    }
    void MoveFinger(std::int64_t id, Vector2 position, float pressure = 1) {
        Take({.Kind = InputKind::MoveFinger, .Device = id, .Place = position, .Value = pressure});
    }
    void LiftFinger(std::int64_t id) { Take({.Kind = InputKind::LiftFinger, .Device = id}); }
    void CancelFinger(std::int64_t id) { Take({.Kind = InputKind::CancelFinger, .Device = id}); }
    void MoveMouse(Vector2 position) { Take({.Kind = InputKind::MoveMouse, .Place = position}); }
    void LeaveMouse() { Take({.Kind = InputKind::LeaveMouse}); }
    void SetMouseButton(MouseButton button, bool isDown) {
        Take({.Kind = InputKind::MouseButton, .Code = static_cast<int>(button), .Value = isDown * 1.0f});
    }
    void TurnWheel(Vector2 notches) { Take({.Kind = InputKind::TurnWheel, .Place = notches}); }
    // Calling this again while the key is held counts as typing it again.
    void SetKey(Key key, bool isDown) {
        Take({.Kind = InputKind::Key, .Code = static_cast<int>(key), .Value = isDown * 1.0f});
    }
    void Type(std::string_view text) { Take({.Kind = InputKind::Type, .Text = text}); }
    void Compose(std::string_view text) { Take({.Kind = InputKind::Compose, .Text = text}); }
    // Returns its id.
    int AddGamepad(std::string_view name, std::string_view guid) {
        Take({.Kind = InputKind::AddGamepad, .Text = name, .Model = guid});
        return _lastGamepadId;
    }
    void RemoveGamepad(int id) { Take({.Kind = InputKind::RemoveGamepad, .Device = id}); }
    void SetGamepadButton(int id, GamepadButton button, bool isDown) {
        Take({.Kind = InputKind::GamepadButton,
              .Device = id,
              .Code = static_cast<int>(button),
              .Value = isDown * 1.0f});
    }
    void SetGamepadAxis(int id, GamepadAxis axis, float value) {
        Take({.Kind = InputKind::GamepadAxis, .Device = id, .Code = static_cast<int>(axis), .Value = value});
    }
    // Called when the game loses the focus or goes to the background: cancels touches, releases all buttons
    // and stops motors.
    void ReleaseAll() { Take({}); }
    // There is only one at a time. Set null when it goes away.
    void SetHardware(InputHardware* hardware) { _hardware = hardware; }

private:
    void Show(Since since);
    void Forget(Since since);
    void TakeMouseButton(MouseButton button, bool isDown);
    void TakeKey(Key key, bool isDown);
    void TakeText(std::string_view text);
    void TakeGamepad(const InputEvent& event);
    void PressButton(Gamepad& gamepad, GamepadButton button, bool isDown);
    void MoveAxis(Gamepad& gamepad, GamepadAxis axis, float value);
    void ReleaseNow();
    // For fingers, and for the mouse, which counts as one.
    void Press(std::int64_t finger, Vector2 position, float pressure);
    void Move(std::int64_t finger, Vector2 position, float pressure);
    void Lift(std::int64_t finger, FingerPhase phase);
    Gamepad* Find(int id);
    void SendMotors(const Gamepad& gamepad);

    int _since = 0;
    FingerTouches _touches[2];
    MouseState _mouse;
    Vector2 _wheel[2];
    ButtonStates<Key, KeyCount> _keys;
    ButtonStates<Key, KeyCount> _repeated;
    std::vector<Gamepad> _gamepads;
    int _lastGamepadId = 0;
    Property<int> _lastUsed;
    std::string _text;
    std::string _composition;
    bool _isTextStarted = false;
    // Used without hardware.
    std::string _clipboard;
    InputHardware* _hardware = nullptr;
    Disposables _disposables;
};

}  // namespace Engine
