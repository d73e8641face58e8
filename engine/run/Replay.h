#pragma once

#include "engine/run/PlayState.h"

#include <string_view>

namespace Engine {

class FrameRunner;
class InputState;
class Loop;
class Window;

// Plays what a `Recorder` has written down, as fast as the machine can.
class Replay {
public:
    Replay(FrameRunner& runner, Window& window, Loop& loop);

    // The text after its header. False if the game ends up elsewhere than it did then: says where it first
    // differs, and goes on no further.
    bool Play(std::string_view text);

private:
    void Do(std::string_view line);
    bool IsAsThen(std::string_view hash);

    FrameRunner& _runner;
    Window& _window;
    Loop& _loop;
    InputState& _input;
    // As recorded.
    PlayState _then;
};

}  // namespace Engine
