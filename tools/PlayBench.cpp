// The cost of the largest level, full of gold and with eighteen walkers: opening it from its file, restarting
// it, and playing it. Nothing is drawn.
#include "engine/audio/AudioEngine.h"
#include "engine/base/ThreadCpuSeconds.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Wiring.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/program/GameProgram.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/level/SceneToLevelModel.h"
#include "tests/engine/data/TestFolder.h"
#include "tools/AllocationCount.h"

#include <algorithm>

#include <benchmark/benchmark.h>
#include <malloc.h>

using namespace Quarro;

namespace {

// Nine halls on top of each other, with floors of rock; only the lowest floor is of earth.
std::string LargestLevelText() {
    std::string text =
        "title: Largest\nidea: All that fits.\nid: aa17f04c-0000-4000-8000-000000000009\nworld: "
        "garden\npieces: none\n\n";
    std::string rock(40, '#');
    for (int hall = 0; hall < 9; ++hall) {
        text += rock + "\n#" + std::string(38, ' ') + "#\n#" + std::string(38, ' ') + "#\n";
        text += hall == 8 ? "# S  ****  w  **==**  w   ****   =  E  #\n"
                          : "#  ****  w  ***==***   ****  w  **==** #\n";
    }
    text += "####" + std::string(32, '=') + "####\n" + rock + "\n" + rock + "\n" + rock + "\n";
    return text + "\nw walker\n";
}

// Returns how much processor time `work` takes. Unlike elapsed time, that doesn't depend on other programs.
double MeasureSeconds(auto work) {
    double begin = ThreadCpuSeconds();
    work();
    return ThreadCpuSeconds() - begin;
}

struct LargestLevelRun {
    LargestLevelRun() {
        Ask("returning");
        RunUntil("scene MapScene");
        RunUntil("shutter open");
        Ask("level largest");
        RunUntil("entering LevelScene");
        while (Has("entering LevelScene")) OpeningSeconds += MeasureSeconds([this] { RunFrame(); });
        RunUntil("shutter open");
    }

    void RunFrame() { Runner.RunFrame(1 / FrameRunner::FramesPerSecond); }
    bool Has(const char* words) { return Game.GetLoop().GetWorld().System<StateReport>().Has(words); }
    void RunUntil(const char* words) {
        for (int frame = 0; !Has(words); ++frame) {
            if (frame > 100000) throw std::runtime_error(std::string("it never came to ") + words);
            RunFrame();
        }
    }
    void Ask(const char* request) { Game.GetLoop().GetWorld().System<ScriptRequests>().Ask(request); }
    // Restarts the level. Returns the processor time of the longest frame, in seconds.
    double RestartAndMeasure() {
        Container& scene = Wiring::ContainerOf(Game.GetLoop().GetWorld().Scene());
        auto& level = scene.Get<SceneToLevelModel>();
        auto& sceneData = scene.Get<Scenes::Model::CrossSceneDataHolder>();
        double longestSeconds = MeasureSeconds([&] {
            level.LoadFromData.Execute(sceneData.LevelData);
            RunFrame();
        });
        for (int frame = 0; frame < 5; ++frame)
            longestSeconds = std::max(longestSeconds, MeasureSeconds([this] { RunFrame(); }));
        return longestSeconds;
    }

    struct LevelFolder : TestFolder {
        LevelFolder() { Write("levels/largest.txt", LargestLevelText()); }
    } Folder;
    Assets Content{Assets::FindFolder(""), Folder / ""};
    Window Screen{Window::Kind::None, {}};
    AudioEngine Audio{AudioEngine::Kind::None};
    SimulatedDevice Device{Folder / ""};
    GameProgram Game{Device, Workers::Mode::Threads};
    FrameRunner Runner{Screen, Audio, Device, Game.GetLoop()};
    double OpeningSeconds = 0;
};

void OpenLargestLevel(benchmark::State& state) {
    for (auto _ : state) state.SetIterationTime(LargestLevelRun().OpeningSeconds);
}
BENCHMARK(OpenLargestLevel)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);

// Measures the longest frame of a restart. A thousand restarts shouldn't leave more memory in use than
// before.
void RestartLargestLevel(benchmark::State& state) {
    LargestLevelRun run;
    for (int i = 0; i < 20; ++i) run.RestartAndMeasure();
    const std::size_t before = mallinfo2().uordblks;
    for (auto _ : state) state.SetIterationTime(run.RestartAndMeasure());
    state.counters["ExtraKilobytes"] =
        (static_cast<double>(mallinfo2().uordblks) - static_cast<double>(before)) / 1000;
}
BENCHMARK(RestartLargestLevel)->UseManualTime()->Iterations(1000)->Unit(benchmark::kMillisecond);

void PlayLargestLevel(benchmark::State& state) {
    LargestLevelRun run;
    run.RunUntil("Idle");
    for (int i = 0; i < 300; ++i) run.RunFrame();
    const long before = allocationCount;
    for (auto _ : state) run.RunFrame();
    state.counters["AllocationsPerFrame"] =
        static_cast<double>(allocationCount - before) / static_cast<double>(state.iterations());
}
BENCHMARK(PlayLargestLevel)->Unit(benchmark::kMicrosecond);

}  // namespace
