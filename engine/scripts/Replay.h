#pragma once

#include "engine/scripts/PlayState.h"

#include <string_view>

namespace Engine {

class FrameRunner;
class InputState;
class Loop;
class Window;

// Plays what a `Recorder` has written, as fast as the machine can.
class Replay {
public:
    Replay(FrameRunner& runner, Window& window, Loop& loop);

    // `text` is a recording without its header. Returns false if the game's state differs from the recorded
    // one, and prints where it first did. A recording with expectations only has to meet those.
    bool Play(std::string_view text);

private:
    void Do(std::string_view line);
    void Compare(std::string_view hash);
    // Prints the first difference. Returns false.
    bool Complain() const;

    FrameRunner& _runner;
    Window& _window;
    Loop& _loop;
    InputState& _input;
    // The state at this point of the recording.
    PlayState _recorded;
    // "after 5 s: Walker place was 1 2, is 1 3". Empty as long as nothing differs.
    std::string _difference;
};

}  // namespace Engine
