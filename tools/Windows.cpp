// Opens windows on the map and tells of each how long the longest frame on its way took, and what a frame allocates when
// it is open and still. GALLIUM_NOOP=1 leaves out what drawing on the processor takes.
#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Art.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/ScriptRequests.h"
#include "engine/scene/StateReport.h"
#include "game/app/GameProgram.h"
#include "tools/AllocationCount.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include <time.h>

using namespace Engine;

static double Frame(FrameRunner& runner) {
    // Of this thread alone: others may be busy on the machine.
    auto now = [] {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
    };
    double start = now();
    runner.Frame(1 / FrameRunner::FramesPerSecond);
    double took = now() - start;
    // Other threads draw meanwhile, as they do in play.
    if (Art::Current()->IsDrawing())
        std::this_thread::sleep_for(std::chrono::duration<double>(1 / FrameRunner::FramesPerSecond));
    return took;
}

static void Measure(FrameRunner& runner, World& world, const std::string& window) {
    constexpr int FramesUntilStill = 200, StillFrames = 100;
    double longest = 0;
    world.System<ScriptRequests>().Ask("window " + window);
    for (int i = 0; i < FramesUntilStill; ++i) longest = std::max(longest, Frame(runner));
    if (!world.System<StateReport>().Has("window " + window + " Opened")) std::printf("%s did not open\n", window.c_str());
    long before = allocationCount;
    for (int i = 0; i < StillFrames; ++i) Frame(runner);
    std::printf("%-24s longest frame %5.1f ms, %.2f allocations a frame\n", window.c_str(), longest,
                static_cast<double>(allocationCount - before) / StillFrames);
}

int main(int count, char** arguments) {
    std::string data = (std::filesystem::temp_directory_path() / "pelko-windows-XXXXXX").string();
    if (!mkdtemp(data.data())) return 1;
    {
        Assets assets(Assets::FolderBeside(arguments[0]));
        Window window(Window::Kind::Offscreen, {});
        AudioEngine audio(AudioEngine::Kind::None);
        SimulatedDevice device(data);
        Quarro::GameProgram game(device, Workers::Mode::Threads);
        FrameRunner runner(window, audio, device, game.GetLoop());
        World& world = game.GetLoop().GetWorld();
        world.System<ScriptRequests>().Ask("returning");
        for (int i = 0; i < 1000; ++i) Frame(runner);
        std::printf("with nothing to do       ");
        double longest = 0;
        long before = allocationCount;
        for (int i = 0; i < 100; ++i) longest = std::max(longest, Frame(runner));
        std::printf("longest frame %5.1f ms, %.2f allocations a frame\n", longest,
                    static_cast<double>(allocationCount - before) / 100);
        for (int i = 1; i < count; ++i) Measure(runner, world, arguments[i]);
    }
    std::filesystem::remove_all(data);
}
