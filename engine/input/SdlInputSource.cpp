/*
 * Connects SDL with `InputState` in both directions. Window events reach `HandleEvent`, which
 * converts positions, numbers and directions to the engine's and passes them to the state. In
 * return, the state calls the `InputHardware` methods here to run motors, enter text and use the
 * clipboard. `_gamepads` links the instance numbers in SDL's events to the ids that the state
 * gives out, and owns the open SDL handles. The state must outlive this object, whose destructor
 * still uses it.
 */
#include "engine/input/SdlInputSource.h"

#include "engine/base/Log.h"
#include "engine/graphics/Window.h"

#include <algorithm>

#include <SDL.h>

namespace Engine {

// Our enums use SDL's numbers, so events need no conversion table.
static_assert(static_cast<int>(Key::Z) == SDL_SCANCODE_Z && static_cast<int>(Key::Num0) == SDL_SCANCODE_0);
// Checking the last key of a run is enough to catch a missing or extra name in it: `Semicolon` is
// 51, so `Slash`, five names later, must be 56.
static_assert(static_cast<int>(Key::Slash) == SDL_SCANCODE_SLASH &&
              static_cast<int>(Key::F12) == SDL_SCANCODE_F12);
static_assert(static_cast<int>(Key::Up) == SDL_SCANCODE_UP &&
              static_cast<int>(Key::Keypad0) == SDL_SCANCODE_KP_0);
// With equal counts, each of SDL's scancodes fits into the key states.
static_assert(static_cast<int>(Key::Back) == SDL_SCANCODE_AC_BACK && ScancodeCount == SDL_NUM_SCANCODES);
// This is number 14. Our next two, 15 and 16, are the triggers, which SDL reports as axes.
static_assert(static_cast<int>(GamepadButton::DPadRight) == SDL_CONTROLLER_BUTTON_DPAD_RIGHT);
static_assert(static_cast<int>(GamepadAxis::RightTrigger) == SDL_CONTROLLER_AXIS_TRIGGERRIGHT);

// SDL stops a motor after this time, unless the game sets it again.
constexpr Uint32 LongestRumbleMilliseconds = 5000;

struct SdlInputSource::ConnectedGamepad {
    SDL_GameController* Handle = nullptr;
    // SDL's number for this connection, used in its events. `Id` is the number that `InputState`
    // uses.
    int Instance = 0;
    int Id = 0;
};

SdlInputSource::SdlInputSource(Window& window, InputState& state) : _window(window), _state(state) {
    // Stops SDL from turning touches into mouse events and vice versa: `InputState` already counts the mouse
    // as a finger.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // Makes Android's back button send a key instead of leaving the game.
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    // Identifies buttons by their position; otherwise some gamepads would report what is printed on them.
    SDL_SetHint(SDL_HINT_GAMECONTROLLER_USE_BUTTON_LABELS, "0");
    // This also reports the gamepads that are already connected, as new ones.
    _hasGamepadSupport = SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0;
    // Not fatal: the other devices work without gamepads.
    if (!_hasGamepadSupport) Log::Warning(std::string("No gamepads: ") + SDL_GetError());
    // SDL starts with text input switched on.
    SDL_StopTextInput();
    // SDL has only queued the gamepads found above, so subscribing now is early enough to receive
    // them.
    _eventSubscription = window.Events.Subscribe([this](const SDL_Event* event) { HandleEvent(*event); });
    state.SetHardware(this);
}

SdlInputSource::~SdlInputSource() {
    // Comes first, so that code reacting to the removals below can't call back into this object.
    _state.SetHardware(nullptr);
    while (!_gamepads.empty()) RemoveGamepad(_gamepads.back().Instance);
    // SDL counts these calls, so only a start that succeeded may be undone. The handles must be
    // closed by then.
    if (_hasGamepadSupport) SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

// Mouse positions come in points from the upper left corner. With 2 pixels per point and a window
// 1200 pixels high, the point (100, 50) becomes the pixel (200, 1100).
Vector2 SdlInputSource::PixelsFromPoints(int x, int y) const {
    float density = _window.PixelDensity();
    return {x * density, _window.Size().Value().Y - y * density};
}

// Finger positions come as fractions of the window, from the upper left corner. In a window of 800
// by 1200 pixels, (0.25, 0.1) becomes (200, 1080).
Vector2 SdlInputSource::PixelsFromFractions(float x, float y) const {
    Vector2 size(_window.Size().Value());
    return {x * size.X, (1 - y) * size.Y};
}

void SdlInputSource::HandleEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_FINGERDOWN:
            return _state.PressFinger(event.tfinger.fingerId,
                                      PixelsFromFractions(event.tfinger.x, event.tfinger.y),
                                      event.tfinger.pressure);
        case SDL_FINGERMOTION:
            return _state.MoveFinger(event.tfinger.fingerId,
                                     PixelsFromFractions(event.tfinger.x, event.tfinger.y),
                                     event.tfinger.pressure);
        case SDL_FINGERUP:
            return _state.LiftFinger(event.tfinger.fingerId);
        case SDL_MOUSEMOTION:
            return _state.MoveMouse(PixelsFromPoints(event.motion.x, event.motion.y));
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            // Moves the mouse first, because the state presses at the position it already knows.
            _state.MoveMouse(PixelsFromPoints(event.button.x, event.button.y));
            // SDL counts buttons from 1, we count from 0: its right button, 3, becomes
            // `MouseButton::Right`, 2.
            return _state.SetMouseButton(static_cast<MouseButton>(event.button.button - SDL_BUTTON_LEFT),
                                         event.button.state == SDL_PRESSED);
        case SDL_MOUSEWHEEL: {
            // Undoes the reversal of "natural" scrolling, so that up and right stay positive.
            float direction = event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -1.0f : 1.0f;
            return _state.TurnWheel({event.wheel.preciseX * direction, event.wheel.preciseY * direction});
        }
        // SDL sends further key-down events while a key is held. They are passed on, as the state
        // makes repeats of them.
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            return _state.SetKey(static_cast<Key>(event.key.keysym.scancode), event.key.state == SDL_PRESSED);
        case SDL_TEXTINPUT:
            return _state.TypeText(event.text.text);
        case SDL_TEXTEDITING:
            return _state.Compose(event.edit.text);
        case SDL_CONTROLLERDEVICEADDED:
            // Here `which` is a device index, but in all other gamepad events it is an instance
            // number.
            return AddGamepad(event.cdevice.which);
        case SDL_CONTROLLERDEVICEREMOVED:
            return RemoveGamepad(event.cdevice.which);
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            // Ignores extra buttons, such as paddles: their numbers would be taken for our triggers.
            if (event.cbutton.button > SDL_CONTROLLER_BUTTON_DPAD_RIGHT) return;
            // An unknown gamepad gives id 0, which the state ignores.
            return _state.SetGamepadButton(GamepadIdOf(event.cbutton.which),
                                           static_cast<GamepadButton>(event.cbutton.button),
                                           event.cbutton.state == SDL_PRESSED);
        case SDL_CONTROLLERAXISMOTION: {
            // SDL's range is -32768 to 32767, so the lowest value would come out slightly below
            // -1.
            float value = std::max(event.caxis.value / 32767.0f, -1.0f);
            // SDL's vertical stick axes grow downwards, ours upwards.
            bool pointsDown = event.caxis.axis == SDL_CONTROLLER_AXIS_LEFTY ||
                              event.caxis.axis == SDL_CONTROLLER_AXIS_RIGHTY;
            return _state.SetGamepadAxis(GamepadIdOf(event.caxis.which),
                                         static_cast<GamepadAxis>(event.caxis.axis),
                                         pointsDown ? -value : value);
        }
        case SDL_APP_WILLENTERBACKGROUND:
            return _state.ReleaseAll();
        case SDL_WINDOWEVENT:
            // Without the focus, the window may not be told when a key is released, and the key
            // would seem held.
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) _state.ReleaseAll();
            if (event.window.event == SDL_WINDOWEVENT_LEAVE) _state.LeaveMouse();
            return;
        default:
            return;
    }
}

void SdlInputSource::AddGamepad(int index) {
    SDL_GameController* handle = SDL_GameControllerOpen(index);
    if (!handle) return Log::Warning(std::string("A gamepad cannot be used: ") + SDL_GetError());
    SDL_Joystick* joystick = SDL_GameControllerGetJoystick(handle);
    // A device index can change when others come or go; the instance number stays the same while
    // the gamepad is connected.
    int instance = SDL_JoystickInstanceID(joystick);
    // SDL reports a gamepad twice if it is connected while we start.
    if (GamepadIdOf(instance) != 0) return SDL_GameControllerClose(handle);

    // Room for 32 digits and the terminating null.
    char guid[33] = "";
    SDL_JoystickGetGUIDString(SDL_JoystickGetGUID(joystick), guid, sizeof guid);
    const char* name = SDL_GameControllerName(handle);
    _gamepads.push_back({handle, instance, 0});
    // SDL may not know a name, and a `string_view` can't be made from null.
    _gamepads.back().Id = _state.AddGamepad(name ? name : "", guid);
}

void SdlInputSource::RemoveGamepad(int instance) {
    auto gamepad = std::find_if(_gamepads.begin(), _gamepads.end(),
                                [&](const ConnectedGamepad& each) { return each.Instance == instance; });
    // Gamepads that couldn't be opened were never added, so there is nothing to remove.
    if (gamepad == _gamepads.end()) return;
    // Copied because `erase` invalidates the iterator. The entry goes before the state is told, so
    // `SetMotors` can no longer find the handle that is about to be closed.
    ConnectedGamepad removed = *gamepad;
    _gamepads.erase(gamepad);
    _state.RemoveGamepad(removed.Id);
    SDL_GameControllerClose(removed.Handle);
}

int SdlInputSource::GamepadIdOf(int instance) const {
    for (const ConnectedGamepad& gamepad : _gamepads) {
        if (gamepad.Instance == instance) return gamepad.Id;
    }
    return 0;
}

// Levels must lie between 0 and 1 to fit into 16 bits: 1 becomes 65535, 0.5 becomes 32767.
void SdlInputSource::SetMotors(int gamepadId, float heavyLevel, float lightLevel) {
    for (const ConnectedGamepad& gamepad : _gamepads) {
        if (gamepad.Id != gamepadId) continue;
        // This fails for gamepads without motors, which is fine.
        SDL_GameControllerRumble(gamepad.Handle, static_cast<Uint16>(heavyLevel * 0xFFFF),
                                 static_cast<Uint16>(lightLevel * 0xFFFF), LongestRumbleMilliseconds);
    }
}

// The reverse of `PixelsFromPoints`: SDL wants the upper edge, in points from the top. With 2
// pixels per point and a height of 1200, an area whose upper edge is at 160 starts at 520.
void SdlInputSource::StartTextInput(const Rect& area) {
    float density = _window.PixelDensity();
    SDL_Rect rect{static_cast<int>(area.X / density),
                  static_cast<int>((_window.Size().Value().Y - area.Max().Y) / density),
                  static_cast<int>(area.Width / density), static_cast<int>(area.Height / density)};
    SDL_SetTextInputRect(&rect);
    SDL_StartTextInput();
}

void SdlInputSource::StopTextInput() { SDL_StopTextInput(); }

std::string SdlInputSource::Clipboard() {
    char* copied = SDL_GetClipboardText();
    std::string text = copied ? copied : "";
    // SDL hands over a copy that the caller must free, with SDL's own function. Null is allowed
    // here.
    SDL_free(copied);
    return text;
}

// SDL takes a C string, so the text ends at its first null character.
void SdlInputSource::SetClipboard(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

}  // namespace Engine
