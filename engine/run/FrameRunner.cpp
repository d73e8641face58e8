#include "engine/run/FrameRunner.h"

#include "engine/audio/AudioEngine.h"
#include "engine/device/Device.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/run/ShapeView.h"
#include "engine/scene/Loop.h"

#include <chrono>
#include <thread>

namespace Engine {

FrameRunner::FrameRunner(Window& window, AudioEngine& audio, Device& device, Loop& loop)
    : _window(window), _audio(audio), _loop(loop), _input(loop.GetWorld().System<InputState>()) {
    // Create the shape view now, so that it listens for F3.
    loop.GetWorld().System<ShapeView>();
    _quitting = device.QuitRequested.Subscribe([this] { _isOver = true; });
    _pausing = device.IsPaused().Subscribe([this](bool isPaused) {
        _audio.SetPaused(isPaused);
        _hasResumed = !isPaused;
    });
}

void FrameRunner::Frame(double seconds) {
    FrameBegan.Next();
    _window.PollEvents();
    // Without this, the previous frame would still show wherever nothing is drawn.
    if (_loop.IsDrawn()) _window.Clear(Color::Black());
    _loop.Step(seconds);
    _audio.Update(static_cast<float>(seconds));
    if (_loop.IsDrawn()) _window.Present();
    // Input from now on belongs to the next frame.
    _input.NextFrame(static_cast<float>(seconds));
    FrameEnded.Next(seconds);
}

Bitmap FrameRunner::Screenshot() {
    ArtRenderer* artRenderer = ArtRenderer::Current();
    if (artRenderer) artRenderer->SetRendersAtOnce(true);
    _window.Clear(Color::Black());
    _loop.DrawAgain();
    if (artRenderer) artRenderer->SetRendersAtOnce(false);
    return _window.Read();
}

void FrameRunner::RunInRealTime() {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::duration<double> FrameSeconds{1 / FramesPerSecond};
    Clock::time_point previous = Clock::now();
    while (!_isOver) {
        // `Present` normally waits for the screen, which sets the pace. On screens faster than 60 Hz, this
        // sleep holds the game to about 60 frames per second. It ends a little early, so that a 60 Hz
        // screen's refresh isn't missed.
        std::this_thread::sleep_until(previous +
                                      std::chrono::duration_cast<Clock::duration>(FrameSeconds * 0.95));
        Clock::time_point now = Clock::now();
        // Whole microseconds keep recordings short.
        auto passed = std::chrono::duration_cast<std::chrono::microseconds>(now - previous);
        Frame(static_cast<double>(passed.count()) / 1e6);
        previous += passed;
        // A phone suspends the program while it is in the background. That time doesn't count: the player
        // continues where he left off.
        if (std::exchange(_hasResumed, false)) previous = Clock::now();
    }
}

}  // namespace Engine
