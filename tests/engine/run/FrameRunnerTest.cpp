/*
 * Runs a FrameRunner in real time for four frames and checks that the time for which the device is
 * paused is left out of the frame times.
 */
#include "engine/audio/AudioEngine.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"

#include <chrono>
#include <thread>

#include <gtest/gtest.h>

namespace Engine {

TEST(FrameRunnerTest, TimeInTheBackgroundDoesNotCount) {
    Window screen(Window::Kind::None, {});
    AudioEngine sound(AudioEngine::Kind::None);
    SimulatedDevice device("");
    Loop game;
    FrameRunner runner(screen, sound, device, game);
    int frames = 0;
    double longestSeconds = 0;
    // The second frame keeps the device paused for a full second, and the fourth asks to quit,
    // which ends RunInRealTime. Two frames follow the pause, so it would also show if it were
    // counted late.
    Subscription pauseThenQuit = runner.FrameBegan.Subscribe([&] {
        if (++frames == 4) return device.QuitRequested.Next();
        if (frames != 2) return;
        device.SetPaused(true);
        std::this_thread::sleep_for(std::chrono::seconds(1));
        device.SetPaused(false);
    });
    Subscription frameTimer = runner.FrameEnded.Subscribe(
        [&](double seconds) { longestSeconds = std::max(longestSeconds, seconds); });
    runner.RunInRealTime();
    EXPECT_EQ(frames, 4);
    EXPECT_LT(longestSeconds, 0.9);
}

}  // namespace Engine
