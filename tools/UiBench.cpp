// A window with all widgets: at rest, and while a text in it changes in every frame. Run with
// GALLIUM_NOOP=1 to leave out the drawing itself.
#include "engine/data/Assets.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/UiLabel.h"
#include "tools/AllocationCount.h"

#include <string>

#include <benchmark/benchmark.h>

using namespace Engine;

static void ShowWidgetGallery(benchmark::State& state) {
    Window window(Window::Kind::Offscreen, {});
    Assets assets("assets", "tests/engine/ui");
    Loop loop(Workers::Mode::Repeatable);
    Container container;
    SceneObject& gallery = assets.Load<Template>("Gallery")->Instantiate(loop.GetWorld().Scene(), container);
    auto& counter = *gallery.Find("Safe/Window/Content/Right/Levels/View/Content/Easy/Label")->Get<UiLabel>();
    for (int i = 0; i < 100; ++i) loop.Step(0.02);
    long before = allocationCount;
    int number = 0;
    for (auto _ : state) {
        if (state.range(0)) counter.SetText(std::to_string(++number));
        loop.Step(0.02);
    }
    state.counters["AllocationsPerFrame"] =
        static_cast<double>(allocationCount - before) / state.iterations();
}
BENCHMARK(ShowWidgetGallery)->ArgName("Changes")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);
