#pragma once

#include "engine/flow/Disposables.h"
#include "engine/scripts/PlayFile.h"
#include "engine/scripts/StateSnapshot.h"

#include <fstream>

namespace Engine {

class FrameRunner;
class Loop;
class Window;

// Records a run while it is played, for `Replay` to play again. Create it before the first frame and before
// any input device is connected. If the game crashes, everything up to the latest `state` line is kept.
class Recorder {
public:
    static constexpr double SecondsBetweenStates = 1;

    // Throws if the file can't be written.
    Recorder(const std::string& path, const RunStart& start, FrameRunner& runner, Window& window, Loop& loop);
    // Ends the recording with the final state.
    ~Recorder();

private:
    void RecordFrame(double seconds);
    void WriteLine(const std::string& line);
    void WriteFrames();
    void WriteState();

    World& _world;
    std::ofstream _file;
    // The length and number of the frames that aren't written yet. They are all equally long.
    double _frameSeconds = 0;
    int _unwrittenFrames = 0;
    double _secondsSinceState = 0;
    StateSnapshot _state;
    Disposables _disposables;
};

}  // namespace Engine
