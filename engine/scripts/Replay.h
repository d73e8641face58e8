#pragma once

#include "engine/scripts/PlayState.h"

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

    // The text after its header. False if the game ends up elsewhere than it did then, and says where it
    // first differs. A recording that says what it expects is good as soon as that comes true.
    bool Play(std::string_view text);

private:
    void Do(std::string_view line);
    void Compare(std::string_view hash);
    bool Complain() const;

    FrameRunner& _runner;
    Window& _window;
    Loop& _loop;
    InputState& _input;
    // As recorded.
    PlayState _then;
    // "after 5 s: Walker place was 1 2, is 1 3". Empty as long as nothing differs.
    std::string _difference;
};

}  // namespace Engine
