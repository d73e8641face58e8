// A full screen: 5,000 visible sprites from 30 images, a tenth of them rotating. Run with GALLIUM_NOOP=1 to
// leave out the drawing itself, or with PICTURE=FILE.png to save a screenshot.
#include "engine/data/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"
#include "tools/AllocationCount.h"

#include <filesystem>
#include <fstream>

#include <benchmark/benchmark.h>

using namespace Engine;

// Returns the name without folder or extension, which is the form that `Load` and `PathOf` are
// given below.
static std::string WriteImage(int number) {
    std::string name = "pelko-bench-" + std::to_string(number);
    auto path = std::filesystem::temp_directory_path() / (name + ".svg");
    // Gives each image its own red: 15 for number 0 and 247 for number 29. Numbers above 30 would
    // exceed 255.
    std::string red = std::to_string(number * 8 + 15);
    // The unnamed stream is destroyed at the end of this statement, so the file is closed before
    // the image is loaded.
    std::ofstream(path)
        << "<svg width='100' height='100' viewBox=\"0 0 100 100\"><rect x='5' y='5' width='90' "
           "height='90' rx='20' fill='rgb("
        << red << ",120,200)'/><circle cx='50' cy='50' r='25' fill='white'/></svg>";
    return name;
}

static void ShowFiveThousandSprites(benchmark::State& state) {
    Window window(Window::Kind::Offscreen, {});
    Assets assets(std::filesystem::temp_directory_path());
    Loop loop(Workers::Mode::Repeatable);
    SceneObject& scene = loop.GetWorld().Scene();
    scene.AddChild("Camera").Add<Camera>().OrthographicSize = 10;
    std::vector<std::string> imageNames;
    for (int i = 0; i < 30; ++i) imageNames.push_back(WriteImage(i));
    std::vector<SceneObject*> rotating;
    for (int i = 0; i < 5000; ++i) {
        SceneObject& object = scene.AddChild("Sprite");
        // Fills a grid of 100 columns and 50 rows, with x from -17 to 16.66 and y from -9.5 to
        // 9.12. Sprite 250 is in column 50 and row 2, so at x 0 and y -8.74.
        object.SetLocalPosition({i % 100 * 0.34f - 17, i / 100 * 0.38f - 9.5f, i % 7 * 0.001f});
        auto& sprite = object.Add<SpriteRenderer>();
        sprite.Sprite = assets.Load<Sprite>(imageNames[i % 30]);
        // Neighbours get distant orders: 0, 7, 14, 21, 28, 35, then 2. As 7 and 40 share no
        // factor, each of the 40 orders gets 125 sprites.
        sprite.SortingOrder = i * 7 % 40;
        if (i % 10 == 0) rotating.push_back(&object);
    }
    // Keeps what the first frames cost out of both the timing and the allocation count.
    for (int i = 0; i < 5; ++i) loop.Step(0.02);
    for (const std::string& name : imageNames) std::filesystem::remove(assets.PathOf(name, ".svg"));
    if (const char* screenshotPath = std::getenv("PICTURE")) window.TakeScreenshot().SavePng(screenshotPath);

    long before = allocationCount;
    float angle = 0;
    for (auto _ : state) {
        angle += 1;
        for (SceneObject* object : rotating) object->SetLocalRotation(angle);
        loop.Step(0.02);
    }
    auto& renderSystem = loop.GetWorld().System<RenderSystem>();
    state.counters["DrawCalls"] = renderSystem.DrawCallCount();
    state.counters["DrawnItems"] = renderSystem.DrawnItemCount();
    // The cast keeps the fraction: 3 allocations in 100 frames show as 0.03.
    state.counters["AllocationsPerFrame"] =
        static_cast<double>(allocationCount - before) / state.iterations();
}
BENCHMARK(ShowFiveThousandSprites)->Unit(benchmark::kMillisecond);
