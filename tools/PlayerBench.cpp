// The cost of a fixed step with Pelko among tiles, without drawing: at rest, running, and after his removal.
#include "tests/game/player/Yard.h"
#include "tools/AllocationCount.h"

#include <benchmark/benchmark.h>

using namespace Quarro;

namespace {

void Measure(benchmark::State& state, DirectionEnum direction, bool isInScene) {
    constexpr int Length = 400;
    Yard yard({"P" + std::string(Length - 1, ' '), std::string(Length, '#')});
    if (!isInScene) yard.Model.RemoveFromScene.Execute();
    yard.Hold(direction, 0.5);
    const long before = allocationCount;
    int steps = 0;
    for (auto _ : state) {
        yard.Run(Loop::FixedStepSeconds);
        // Put him back before he reaches the end.
        if (isInScene && ++steps % 5000 == 0) yard.Pelko->Object().SetPosition({0, 1, 0});
    }
    state.counters["AllocationsPerStep"] =
        static_cast<double>(allocationCount - before) / static_cast<double>(state.iterations());
}

void Standing(benchmark::State& state) { Measure(state, DirectionEnum::None, true); }
void Running(benchmark::State& state) { Measure(state, DirectionEnum::Right, true); }
void Removed(benchmark::State& state) { Measure(state, DirectionEnum::None, false); }
BENCHMARK(Standing)->Unit(benchmark::kMicrosecond);
BENCHMARK(Running)->Unit(benchmark::kMicrosecond);
BENCHMARK(Removed)->Unit(benchmark::kMicrosecond);

}  // namespace
