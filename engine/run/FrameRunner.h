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

    // Runs one frame that counts as this many seconds.
    void Frame(double seconds);
    // Returns the picture of the last frame, even if it wasn't drawn.
    Bitmap Picture();
    // Runs frame after frame in real time, until the player quits.
    void RunInRealTime();
    bool IsOver() const { return _isOver; }
    // Sent when a frame begins.
    Subject<> FrameBegan;
    // Sent when a frame is over, with its length in seconds.
    Subject<double> FrameEnded;

private:
    Window& _window;
    AudioEngine& _audio;
    Loop& _loop;
    InputState& _input;
    bool _isOver = false;
    // The game was in the background, and this is its first frame since.
    bool _isBack = false;
    Subscription _quitting;
    Subscription _pausing;
};

}  // namespace Engine
