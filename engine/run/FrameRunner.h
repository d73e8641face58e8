#pragma once

#include "engine/flow/Subject.h"
#include "engine/graphics/Bitmap.h"

namespace Engine {

class AudioEngine;
class Device;
class InputState;
class Loop;
class Window;

// Runs the program frame by frame: input, game, sound and drawing.
class FrameRunner {
public:
    static constexpr double FramesPerSecond = 60;

    FrameRunner(Window& window, AudioEngine& audio, Device& device, Loop& loop);

    // Runs one frame, which advances time by this many seconds.
    void RunFrame(double seconds);
    // Returns a screenshot of the last frame, even if frames aren't being drawn.
    Bitmap TakeScreenshot();
    // Runs frame after frame in real time, until the player quits.
    void RunInRealTime();
    bool HasQuit() const { return _hasQuit; }
    Subject<> FrameBegan;
    // Sends the frame's length in seconds.
    Subject<double> FrameEnded;

private:
    Window& _window;
    AudioEngine& _audio;
    Loop& _loop;
    InputState& _input;
    bool _hasQuit = false;
    // The game has just started or come back from the background: the time until then doesn't count.
    bool _hasJustResumed = false;
    Subscription _quitSubscription;
    Subscription _pauseSubscription;
};

}  // namespace Engine
