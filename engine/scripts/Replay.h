#pragma once

#include "engine/scripts/StateSnapshot.h"

#include <string_view>

namespace Engine {

class FrameRunner;
class InputState;
class Loop;
class Window;

// Plays a recording made by a `Recorder`, as fast as the machine can.
class Replay {
public:
    Replay(FrameRunner& runner, Window& window, Loop& loop);

    // Plays a recording, given without its header. If the game's state differs from the recorded one, prints
    // the first difference and returns false. If the recording contains `ask expect` lines, only those have
    // to hold, and other differences don't matter. Throws a `PlayFile::Error` for a line that makes no sense.
    bool Play(std::string_view text);

private:
    void Execute(std::string_view line);
    void Compare(std::string_view hash);
    // Prints the first difference, or that there was none. Always returns false.
    bool ReportDifference() const;

    FrameRunner& _runner;
    Window& _window;
    Loop& _loop;
    InputState& _input;
    // The recorded state as of the latest `state` line.
    StateSnapshot _recordedState;
    // The first difference: "after 5.00 s: Hero place was 1 2 0, is 1 3 0". Empty as long as nothing differs.
    std::string _difference;
};

}  // namespace Engine
