// 5,000 live particles, all of them visible. Run with GALLIUM_NOOP=1 to leave out the drawing itself.
#include "engine/animation/ParticleSystem.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"
#include "tools/AllocationCount.h"

#include <benchmark/benchmark.h>

using namespace Engine;

static void FiveThousandParticles(benchmark::State& state) {
    Window window(Window::Kind::Offscreen, {});
    Loop loop(Workers::Mode::Repeatable);
    SceneObject& scene = loop.GetWorld().Scene();
    scene.AddChild("Camera").Add<Camera>();
    std::uint8_t white[4] = {255, 255, 255, 255};
    auto texture = Texture::Create(1, 1, white);
    auto& dust = scene.AddChild("Dust").Add<ParticleSystem>();
    for (int i = 0; i < 3; ++i)
        dust.Sprites.push_back(std::make_shared<Sprite>(texture, Vector2{0.5f, 0.5f}, 10.0f));
    dust.Limit = 5000;
    dust.Rate = 5500;
    dust.StartsFull = true;
    dust.Life = {0.5f, 1.5f};
    dust.Speed = {1, 3};
    dust.Spin = {-90, 90};
    dust.Gravity = {0, -2};
    dust.SizeOverLife = Curve({{0, 0}, {0.1f, 1}, {1, 0.5f}});
    dust.OpacityOverLife = Curve({{0.5f, 1}, {1, 0}});
    dust.ColorsOverLife = {{1, 1, 0, 1}, {1, 0, 0, 1}};
    dust.Play();
    for (int i = 0; i < 100; ++i) loop.Step(0.016);

    long before = allocationCount;
    for (auto _ : state) loop.Step(0.016);
    state.counters["Particles"] = dust.Count();
    state.counters["AllocationsPerFrame"] =
        static_cast<double>(allocationCount - before) / static_cast<double>(state.iterations());
}
BENCHMARK(FiveThousandParticles)->Unit(benchmark::kMillisecond);
