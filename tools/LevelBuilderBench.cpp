// The cost of building and of showing a level of the largest size, 40 by 40 cells, full of objects. Run with
// GALLIUM_NOOP=1 to leave out the drawing itself.
#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/program/GameProgram.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/level/play/build/LevelBuilder.h"
#include "game/services/appmodules/ApplicationSettings.h"
#include "tools/AllocationCount.h"

#include <filesystem>

#include <benchmark/benchmark.h>

using namespace Quarro;
using Corvane::AppModules::Settings::Application::ApplicationSettings;

namespace {

constexpr double FrameSeconds = 1 / FrameRunner::FramesPerSecond;

// Halls between floors of earth and rock, with gold and walkers.
std::shared_ptr<const LevelData> LargestLevel() {
    std::string text =
        "title: Largest\nidea: None.\nid: 3f2a9c1e-0000-4000-8000-000000000000\nworld: garden\npieces: "
        "none\n\n" +
        std::string(40, '#') + "\n";
    for (int y = 1; y < 39; ++y) {
        std::string row(40, '#');
        for (std::size_t x = 1; x < 39; ++x)
            row[x] = y % 5 == 0 ? (x % 7 < 4 ? '=' : '#') : y % 5 == 4 && x % 5 == 2 ? '*' : ' ';
        if (y == 4) row[3] = 'S';
        if (y == 39 - 5) row[35] = 'E';
        if (y % 10 == 9) row[20] = 'w';
        text += row + "\n";
    }
    text += std::string(40, '#') + "\n\nw walker\n\nDecor\n";
    for (int i = 0; i < 8; ++i)
        text += "lamp " + std::to_string(i * 5 + 2) + "," + std::to_string(i * 4 + 4) + "\n";
    return std::make_shared<LevelData>(Drawings::ReadLevel(text).Level);
}

// Starts the real game and goes to its first level. `Build` replaces that level.
class PlayedLevel {
public:
    PlayedLevel() {
        _device.Version = ApplicationSettings::Instance()->Version;
        World& world = _game.GetLoop().GetWorld();
        world.System<ScriptRequests>().Ask("returning");
        RunUntil("scene MapScene");
        world.System<ScriptRequests>().Ask("level 01-good-morning");
        RunUntil("scene LevelScene");
        RunUntil("outcome None");
        Builder = world.Scene().GetBelow<LevelBuilder>(true);
    }
    ~PlayedLevel() { std::filesystem::remove_all(_dataFolder); }

    void RunFrame() { _runner.RunFrame(FrameSeconds); }
    void Build(const std::shared_ptr<const LevelData>& level) {
        Builder->GetModel().LoadLevel.Execute({level});
    }
    RenderSystem& Rendering() { return _game.GetLoop().GetWorld().System<RenderSystem>(); }

    LevelBuilder* Builder = nullptr;

private:
    void RunUntil(const char* words) {
        for (int i = 0; i < 1200 && !_game.GetLoop().GetWorld().System<StateReport>().Has(words); ++i)
            RunFrame();
    }

    static std::filesystem::path MakeDataFolder() {
        auto folder = std::filesystem::temp_directory_path() / "pelko-level-builder-bench";
        std::filesystem::create_directories(folder);
        return folder;
    }

    std::filesystem::path _dataFolder = MakeDataFolder();
    Assets _assets{Assets::FindFolder("")};
    Window _window{Window::Kind::Offscreen, {.Size = {1280, 720}}};
    AudioEngine _audio{AudioEngine::Kind::None};
    SimulatedDevice _device{_dataFolder.string()};
    GameProgram _game{_device, {}};
    FrameRunner _runner{_window, _audio, _device, _game.GetLoop()};
};

void BuildLargestLevel(benchmark::State& state) {
    PlayedLevel game;
    const auto level = LargestLevel();
    for (auto _ : state) {
        game.Build(level);
        state.PauseTiming();
        for (int i = 0; i < 3; ++i) game.RunFrame();
        state.ResumeTiming();
    }
}
BENCHMARK(BuildLargestLevel)->Unit(benchmark::kMillisecond);

void ShowLargestLevel(benchmark::State& state) {
    PlayedLevel game;
    game.Build(LargestLevel());
    for (int i = 0; i < 300; ++i) game.RunFrame();
    const long before = allocationCount;
    for (auto _ : state) game.RunFrame();
    state.counters["AllocationsPerFrame"] =
        static_cast<double>(allocationCount - before) / static_cast<double>(state.iterations());
    state.counters["DrawCalls"] = game.Rendering().DrawCallCount();
    state.counters["DrawnItems"] = game.Rendering().DrawnItemCount();
}
BENCHMARK(ShowLargestLevel)->Unit(benchmark::kMicrosecond);

}  // namespace
