#pragma once

#include "engine/flow/Subscription.h"
#include "engine/input/InputState.h"

#include <memory>

union SDL_Event;

namespace Engine {

class Window;

// Turns a window's events into input: tells the input state what this machine's devices do.
class SdlInputSource : public InputHardware {
public:
    SdlInputSource(Window& window, InputState& state);
    ~SdlInputSource() override;

    // Called automatically with the window's events.
    void Take(const SDL_Event& event);

    void SetMotors(int gamepad, float heavy, float light) override;
    void StartText(const Rect& area) override;
    void StopText() override;
    std::string Clipboard() override;
    void SetClipboard(const std::string& text) override;

private:
    // A gamepad as the system knows it.
    struct Pad;

    Vector2 FromPoints(int x, int y) const;
    Vector2 FromParts(float x, float y) const;
    void AddPad(int index);
    void RemovePad(int instance);
    int IdOf(int instance) const;

    Window& _window;
    InputState& _state;
    std::vector<Pad> _pads;
    bool _hasGamepads = false;
    Subscription _events;
};

}  // namespace Engine
