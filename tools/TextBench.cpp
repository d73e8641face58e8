#include "engine/data/Assets.h"
#include "engine/graphics/TextLayout.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

// The next three benchmarks measure what a label costs per frame: while its text stays the same, while it
// changes, and while a changing text must also shrink to fit.
void UnchangedLabel(benchmark::State& state) {
    Assets content("assets");
    TextLayout label;
    label.SetBox({0, 0, 300, 50});
    label.SetText("Still the same <b>text</b>");
    for (auto _ : state) {
        label.SetText("Still the same <b>text</b>");
        benchmark::DoNotOptimize(label.Meshes().data());
    }
}
BENCHMARK(UnchangedLabel);

void ChangingLabel(benchmark::State& state) {
    Assets content("assets");
    TextLayout label;
    label.SetBox({0, 0, 300, 50});
    int number = 0;
    for (auto _ : state) {
        label.SetText("Gold: " + std::to_string(++number % 10000));
        benchmark::DoNotOptimize(label.Meshes().data());
    }
}
BENCHMARK(ChangingLabel);

void ShrinkingLabel(benchmark::State& state) {
    Assets content("assets");
    TextStyle style{.Size = 30, .MinSize = 10};
    std::string text;
    for (int i = 0; i < 20; ++i) text += "Pelko digs <color=#FF8800>deeper</color> than any dog before. ";
    TextLayout label;
    label.SetStyle(style);
    int changeCount = 0;
    for (auto _ : state) {
        label.SetBox({0, 0, 600.0f + static_cast<float>(++changeCount % 2), 300});
        label.SetText(text + (changeCount % 2 ? "!" : "?"));
        benchmark::DoNotOptimize(label.Meshes().data());
    }
}
BENCHMARK(ShrinkingLabel)->Unit(benchmark::kMicrosecond);

// The first text in a writing system, for which the font must be opened and the letters rendered. Each
// benchmark runs only once, as a second run would find the font and the letters ready.
void FirstLabel(benchmark::State& state, const char* text) {
    Assets content("assets");
    for (auto _ : state) {
        TextLayout label;
        label.SetBox({0, 0, 300, 50});
        label.SetText(text);
        benchmark::DoNotOptimize(label.Meshes().data());
    }
}
BENCHMARK_CAPTURE(FirstLabel, Latin, "Dig, Pelko!")->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(FirstLabel, Hindi, "खोदो, पेल्को!")->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(FirstLabel, Chinese, "挖吧，佩尔科！")->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
