/*
 * Runs three independent benchmarks. The first resolves the dependencies of 1,600 components
 * through a container whose parent holds 200 services. The second repeats one settings request and
 * counts its allocations, and the third loads a generated JSON window whose 50 children share a
 * base.
 */
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/TemplateMerge.h"
#include "game/app/log/LogSettings.h"
#include "tools/AllocationCount.h"

#include <filesystem>
#include <fstream>

#include <benchmark/benchmark.h>

using namespace Quarro;

// Three costs of loading a level: wiring its tiles, requesting settings and reading windows.

namespace {

// Each number makes a type of its own, so this one template yields all 200 services to bind.
template <int Number>
struct Service {
    int Value = Number;
};

template <int... Numbers>
void BindServices(Container& container, std::integer_sequence<int, Numbers...>) {
    (container.Bind<Service<Numbers>>(), ...);
}

class BenchTile : public ComponentOf<BenchTile> {
public:
    // The third service is read through its pointer unchecked, so 190 must stay among the bound
    // numbers 0 to 199. The sum is 290.
    void Construct(Service<10>& first, Service<90>& second, Service<190>* third) {
        _sum = first.Value + second.Value + third->Value;
    }

private:
    int _sum = 0;
};
REGISTER_COMPONENT(BenchTile);

void Wire1600Tiles(benchmark::State& state) {
    Container app;
    BindServices(app, std::make_integer_sequence<int, 200>());
    // Has no bindings of its own, so the services have to come from `app`.
    Container scene(&app);
    for (auto _ : state) {
        // Each iteration needs tiles that aren't wired yet, and building them shouldn't count. The
        // level is destroyed at the end of the body, after the timing has resumed.
        state.PauseTiming();
        SceneObject level;
        for (int i = 0; i < 1600; ++i) level.AddChild("tile").Add<BenchTile>();
        state.ResumeTiming();
        WireAll(level, scene);
    }
}
BENCHMARK(Wire1600Tiles)->Unit(benchmark::kMicrosecond);

void RequestSettings(benchmark::State& state) {
    Assets assets(Assets::FindFolder(""));
    // Taken after the assets are set up, so only the requests count. What the first one allocates
    // is spread over all iterations.
    long before = allocationCount;
    for (auto _ : state) benchmark::DoNotOptimize(Corvane::SDK::Core::LogSettings::Instance());
    state.counters["AllocationsPerRequest"] =
        static_cast<double>(allocationCount - before) / static_cast<double>(state.iterations());
}
BENCHMARK(RequestSettings);

void ReadWindowOf50Toggles(benchmark::State& state) {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "WiringBench";
    std::filesystem::create_directories(folder);
    std::string json = R"({"Children": [)";
    for (int i = 0; i < 50; ++i)
        json += (i ? R"(, {"Name": ")" : R"({"Name": ")") + std::to_string(i) + R"(", "Base": "ui/Toggle"})";
    std::ofstream(folder / "Window.json") << json + "]}";
    Assets assets(Assets::FindFolder(""), folder);
    for (auto _ : state) {
        // Nothing holds the window of the previous iteration any more, so it can be released here
        // and `Load` has to read it again.
        assets.ReleaseUnused();
        benchmark::DoNotOptimize(assets.Load<TemplateJson>("Window"));
    }
}
BENCHMARK(ReadWindowOf50Toggles)->Unit(benchmark::kMicrosecond);

}  // namespace
