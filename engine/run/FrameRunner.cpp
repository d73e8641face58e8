#include "engine/run/FrameRunner.h"

#include "engine/audio/AudioEngine.h"
#include "engine/device/Device.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/run/PhysicsDebugView.h"
#include "engine/scene/Loop.h"

#include <chrono>
#include <thread>

namespace Engine {

FrameRunner::FrameRunner(Window& window, AudioEngine& audio, Device& device, Loop& loop)
    : _window(window), _audio(audio), _loop(loop), _input(loop.GetWorld().System<InputState>()) {
    // Create the debug view now, so that it listens for F3.
    loop.GetWorld().System<PhysicsDebugView>();
    _quitSubscription = device.QuitRequested.Subscribe([this] { _hasQuit = true; });
    _pauseSubscription = device.IsPaused().Subscribe([this](bool isPaused) {
        _audio.SetPaused(isPaused);
        _hasJustResumed = !isPaused;
    });
}

void FrameRunner::RunFrame(double seconds) {
    FrameBegan.Next();
    _window.PollEvents();
    // Without this, the previous frame would still show wherever nothing is drawn.
    if (_loop.DrawsFrames()) _window.Clear(Color::Black());
    _loop.Step(seconds);
    _audio.Update(static_cast<float>(seconds));
    if (_loop.DrawsFrames()) _window.Present();
    // Input from now on belongs to the next frame.
    _input.EndFrame(static_cast<float>(seconds));
    FrameEnded.Next(seconds);
}

Bitmap FrameRunner::TakeScreenshot() {
    ArtRenderer* artRenderer = ArtRenderer::Current();
    if (artRenderer) artRenderer->SetRendersAtOnce(true);
    _window.Clear(Color::Black());
    _loop.DrawLastFrame();
    if (artRenderer) artRenderer->SetRendersAtOnce(false);
    return _window.TakeScreenshot();
}

void FrameRunner::RunInRealTime() {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::duration<double> FrameSeconds{1 / FramesPerSecond};
    Clock::time_point previous = Clock::now();
    while (!_hasQuit) {
        // `Present` normally waits for the screen, which sets the pace. On screens faster than 60 Hz, this
        // sleep holds the game to about 60 frames per second. It ends a little early, so that a 60 Hz
        // screen's refresh isn't missed.
        std::this_thread::sleep_until(previous +
                                      std::chrono::duration_cast<Clock::duration>(FrameSeconds * 0.95));
        Clock::time_point now = Clock::now();
        // Recordings contain each frame's length. Whole microseconds keep them short.
        auto elapsed = std::chrono::duration_cast<std::chrono::microseconds>(now - previous);
        RunFrame(static_cast<double>(elapsed.count()) / 1e6);
        previous += elapsed;
        // A phone suspends the program while it is in the background. That time doesn't count: the player
        // continues where he left off.
        if (std::exchange(_hasJustResumed, false)) previous = Clock::now();
    }
}

}  // namespace Engine
