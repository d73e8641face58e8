#pragma once

#include "engine/flow/Subscription.h"
#include "engine/input/InputState.h"

#include <memory>

union SDL_Event;

namespace Engine {

class Window;

// Connects the input state to SDL. Passes on a window's events from keyboard, mouse, fingers and gamepads,
// and controls gamepad motors, text input and the clipboard.
class SdlInputSource : public InputHardware {
public:
    SdlInputSource(Window& window, InputState& state);
    ~SdlInputSource() override;

    // Called for each of the window's events.
    void HandleEvent(const SDL_Event& event);

    void SetMotors(int gamepadId, float heavyLevel, float lightLevel) override;
    void StartTextInput(const Rect& area) override;
    void StopTextInput() override;
    std::string Clipboard() override;
    void SetClipboard(const std::string& text) override;

private:
    // SDL's handle and instance number of a gamepad, and our id.
    struct ConnectedGamepad;

    // These convert SDL's positions, which start at the upper left corner, to pixels from the lower left one.
    // Mouse positions are in points, finger positions in fractions of the window.
    Vector2 PixelsFromPoints(int x, int y) const;
    Vector2 PixelsFromFractions(float x, float y) const;
    // SDL reports a new gamepad by its index, and later events by its instance number.
    void AddGamepad(int index);
    void RemoveGamepad(int instance);
    int GamepadIdOf(int instance) const;

    Window& _window;
    InputState& _state;
    std::vector<ConnectedGamepad> _gamepads;
    bool _hasGamepadSupport = false;
    Subscription _eventSubscription;
};

}  // namespace Engine
