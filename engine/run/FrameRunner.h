#pragma once

#include "engine/flow/Subject.h"
#include "engine/graphics/Bitmap.h"

namespace Engine {

class AudioEngine;
class Device;
class InputState;
class Loop;
class Window;

// Runs whole frames: devices, game, sound and picture.
class FrameRunner {
public:
    static constexpr double FramesPerSecond = 60;

    FrameRunner(Window& window, AudioEngine& audio, Device& device, Loop& loop);

    // One frame that takes as long as it is told.
    void Frame(double seconds);
    // What the last frame looks like, also if it was not drawn.
    Bitmap Picture();
    // Frame after frame as the clock on the wall goes, until the player ends the game.
    void RunInRealTime();
    bool IsOver() const { return _isOver; }
    // A frame begins.
    Subject<> Begun;
    // A frame is over; it took so many seconds.
    Subject<double> Passed;

private:
    Window& _window;
    AudioEngine& _audio;
    Loop& _loop;
    InputState& _input;
    bool _isOver = false;
    // It was put away, and this frame is the first one since.
    bool _isBack = false;
    Subscription _quitting;
    Subscription _pausing;
};

}  // namespace Engine
