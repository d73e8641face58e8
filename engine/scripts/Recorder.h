#pragma once

#include "engine/flow/Disposables.h"
#include "engine/scripts/PlayFile.h"
#include "engine/scripts/PlayState.h"

#include <fstream>

namespace Engine {

class FrameRunner;
class Loop;
class Window;

// Writes a play down while it goes on, to be played again by `Replay`. Begin it before the first frame and
// before any device is there. What is written stays, should the game crash.
class Recorder {
public:
    static constexpr double SecondsBetweenStates = 1;

    // Throws if the file can't be written.
    Recorder(const std::string& path, const Beginning& beginning, FrameRunner& runner, Window& window,
             Loop& loop);
    // Ends it with a last state.
    ~Recorder();

private:
    void Pass(double seconds);
    void Write(const std::string& line);
    void WriteFrames();
    void WriteState();

    World& _world;
    std::ofstream _file;
    // Frames of one length that are not written yet.
    double _frameSeconds = 0;
    int _frames = 0;
    double _sinceState = 0;
    PlayState _state;
    Disposables _disposables;
};

}  // namespace Engine
