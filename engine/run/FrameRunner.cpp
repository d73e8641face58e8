#include "engine/run/FrameRunner.h"

#include "engine/audio/AudioEngine.h"
#include "engine/device/Device.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/scene/Loop.h"

#include <chrono>
#include <thread>

namespace Engine {

FrameRunner::FrameRunner(Window& window, AudioEngine& audio, Device& device, Loop& loop)
    : _window(window), _audio(audio), _loop(loop), _input(loop.GetWorld().System<InputState>()) {
    _quitting = device.QuitAsked.Subscribe([this] { _isOver = true; });
    _pausing = device.IsPaused().Subscribe([this](bool isPaused) { _audio.SetPaused(isPaused); });
}

void FrameRunner::Frame(double seconds) {
    _window.PollEvents();
    // Where nothing is drawn, the last picture would show.
    _window.Clear(Color::Black());
    _loop.Step(seconds);
    _audio.Update(static_cast<float>(seconds));
    _window.Present();
    // What comes from now on belongs to the next frame.
    _input.NextFrame(static_cast<float>(seconds));
}

void FrameRunner::RunInRealTime() {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::duration<double> Length{1 / FramesPerSecond};
    Clock::time_point last = Clock::now();
    while (!_isOver) {
        // The screen sets the pace where it can; a faster one is held back.
        std::this_thread::sleep_until(last + std::chrono::duration_cast<Clock::duration>(Length * 0.95));
        Clock::time_point now = Clock::now();
        Frame(std::chrono::duration<double>(now - last).count());
        last = now;
    }
}

}  // namespace Engine
