// The cost of a frame with many enemies of one kind, each on its own five tiles. The argument is the number
// of enemies. The tiles are always those for 900, so `Walkers/0` is the cost of the tiles alone. Nothing is
// drawn.
#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Copies.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/MechanicsItem.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "tools/AllocationCount.h"

#include <benchmark/benchmark.h>

using namespace Quarro;

namespace {

// The 900 places form a grid of 30 by 30. An enemy's place is six cells wide but has five tiles,
// so the gap in the sixth cell keeps neighbouring floors apart.
constexpr int RowCount = 30, EnemiesPerRow = 30, CellsPerEnemy = 6;
constexpr double FrameSeconds = 1 / 60.0;

// Builds the whole scene first and then times single steps of the loop. `kind` names both the
// enemy's template and its item, so the two files must have the same name.
void Measure(benchmark::State& state, const std::string& kind) {
    Assets content("assets");
    App game;
    Container container;
    MechanicsContextModel context;
    container.Bind<MechanicsContextModel>().To(context);
    SceneObject& scene = game.GetLoop().GetWorld().Scene();
    WireAll(scene, container);
    for (int i = 0; i < RowCount * EnemiesPerRow; ++i) {
        // Place 31, for example, is in column 1 of row 1, so its first tile is at x = 1 * 6 = 6
        // and y = 1 * 4 = 4.
        const Vector2 position(static_cast<float>(i % EnemiesPerRow * CellsPerEnemy),
                               static_cast<float>(i / EnemiesPerRow * 4));
        for (float x = 0; x < CellsPerEnemy - 1; ++x) {
            SceneObject& tile = scene.AddChild("Tile");
            tile.SetLayer(8);
            tile.SetPosition(Vector3(position + Vector2(x, 0)));
            tile.Add<BoxCollider>();
        }
        // This must not be `break`: the places without an enemy still need their tiles, so that
        // the cost of the tiles is the same for all arguments.
        if (i >= state.range(0)) continue;
        auto& enemy = content.Load<Template>("objects/enemies/" + kind)
                          ->Instantiate(scene, container)
                          .Need<MechanicsSceneObject>();
        // The tiles are at x = 0 to 4 from `position`, so the enemy starts one unit above the
        // middle one.
        enemy.Configure(content.Load<MechanicsItem>("items/mechanics/" + kind),
                        {.GridPosition = position + Vector2(2, 1)}, std::make_shared<MechanicsVisualItem>());
        enemy.StartSimulation();
    }
    // Lets the game run for 200 / 60 = 3.3 seconds of its own time, so that the work of the first
    // frames is neither timed nor counted.
    for (int i = 0; i < 200; ++i) game.GetLoop().Step(FrameSeconds);
    const long before = allocationCount;
    for (auto _ : state) game.GetLoop().Step(FrameSeconds);
    state.counters["AllocationsPerFrame"] =
        static_cast<double>(allocationCount - before) / static_cast<double>(state.iterations());
}

void Walkers(benchmark::State& state) { Measure(state, "Walker"); }
void Spiders(benchmark::State& state) { Measure(state, "Spider"); }
void Rhinos(benchmark::State& state) { Measure(state, "Rhino"); }
void Turrets(benchmark::State& state) { Measure(state, "Turret"); }
void Radishes(benchmark::State& state) { Measure(state, "PathEnemy"); }
// With 0 enemies no template is loaded, so the kind makes no difference and this one baseline
// serves the other benchmarks too.
BENCHMARK(Walkers)->Arg(0)->Arg(100)->Arg(900)->Unit(benchmark::kMicrosecond);
BENCHMARK(Spiders)->Arg(100)->Arg(900)->Unit(benchmark::kMicrosecond);
BENCHMARK(Rhinos)->Arg(100)->Arg(900)->Unit(benchmark::kMicrosecond);
BENCHMARK(Turrets)->Arg(100)->Arg(900)->Unit(benchmark::kMicrosecond);
BENCHMARK(Radishes)->Arg(100)->Arg(900)->Unit(benchmark::kMicrosecond);

}  // namespace
