/*
 * Times frames of 1/60 s while 100, 1,000 or 10,000 objects each run an endless rotation tween.
 */
#include "engine/animation/ObjectTweens.h"
#include "engine/scene/Loop.h"

#include <benchmark/benchmark.h>

using namespace Engine;

// A frame with many objects that sway forever.
static void SwayingObjects(benchmark::State& state) {
    Loop loop{Workers::Mode::Repeatable};
    // Declared after the loop and so destroyed before it, while the objects that the tweens turn
    // still exist.
    Disposables tweens;
    for (int i = 0; i < state.range(0); ++i) {
        SceneObject& leaf = loop.GetWorld().Scene().AddChild("Leaf");
        RotateTo(leaf, 30, 1).Eased(Ease::InOutSine).Endless(LoopKind::Yoyo).AddTo(tweens);
    }
    for (auto _ : state) loop.Step(1 / 60.0);
    state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(SwayingObjects)->Arg(100)->Arg(1000)->Arg(10000);
