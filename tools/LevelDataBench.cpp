#include "engine/data/Assets.h"
#include "engine/data/Describe.h"
#include "engine/data/SafeFile.h"
#include "game/content/drawings/LevelDrawing.h"

#include <benchmark/benchmark.h>

using namespace Quarro;

namespace {

// A level of the largest size, with 200 objects.
LevelData LargestLevel() {
    LevelData level;
    level.Meta = LevelMeta("3f2a9c1e-0000-4000-8000-000000000000", {40, 40}, nullptr, "Largest");
    level.Static.Tiles.assign(1600, {TileTypeEnum::DefaultDiggable, 200});
    level.Static.Objects.assign(200, {.Id = "3f2a9c1e-0000-4000-8000-000000000001",
                                      .ItemId = "3f2a9c1e-0000-4000-8000-000000000002",
                                      .GridPosition = {12.5f, 3},
                                      .Parameters = StoredParameters()});
    for (BasicObjectData& object : level.Static.Objects) object.Parameters->Add("Colour", "2");
    return level;
}

void ReadLargestLevel(benchmark::State& state) {
    Assets assets(Assets::FindFolder(""));
    std::string text = ToJson(LargestLevel()).ToText();
    for (auto _ : state) benchmark::DoNotOptimize(FromJson<LevelData>(Json::Parse(text)));
}
BENCHMARK(ReadLargestLevel)->Unit(benchmark::kMicrosecond);

void WriteLargestLevel(benchmark::State& state) {
    LevelData level = LargestLevel();
    for (auto _ : state) benchmark::DoNotOptimize(ToJson(level).ToText());
}
BENCHMARK(WriteLargestLevel)->Unit(benchmark::kMicrosecond);

void ReadDrawing(benchmark::State& state) {
    Assets assets(Assets::FindFolder(""));
    std::string text = *SafeFile::Read(assets.PathOf("levels/28-the-long-way-home", ".txt"));
    for (auto _ : state) benchmark::DoNotOptimize(Drawings::ReadLevel(text));
}
BENCHMARK(ReadDrawing)->Unit(benchmark::kMicrosecond);

}  // namespace
