// Compares 100 dogs of 14 sprites each, animated by a clip, with the same sprites moved by code. Also
// measures an animator about as large as Pelko's. Run with GALLIUM_NOOP=1 to leave out the drawing itself.
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/data/Describe.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"
#include "tools/AllocationCount.h"

#include <cmath>

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

constexpr int FigureCount = 100;
constexpr int PartCount = 14;
constexpr double FrameSeconds = 1 / 60.0;

// What both dog benchmarks share. Members are created in the order of their declaration and
// destroyed in reverse, so the window is there before the assets and the loop, and outlives them.
struct BenchScene {
    Window Screen{Window::Kind::Offscreen, {}};
    Assets Content{"assets"};
    Loop Game{Workers::Mode::Repeatable};

    BenchScene() { Game.GetWorld().Scene().AddChild("Camera").Add<Camera>().OrthographicSize = 10; }

    // Creates dogs all over the screen. The benchmarks move their parts into place.
    std::vector<SceneObject*> AddFigures() {
        std::vector<SceneObject*> figures;
        for (int i = 0; i < FigureCount; ++i) {
            SceneObject& figure = *figures.emplace_back(&Game.GetWorld().Scene().AddChild("Dog"));
            // The dogs stand in ten columns and ten rows. `i / 10` is a whole number before it is
            // multiplied: dog 57 is in column 7 of row 5, at x = 7 * 3 - 14 = 7 and y = 5 * 1.8 -
            // 9 = 0.
            figure.SetLocalPosition({i % 10 * 3 - 14.0f, i / 10 * 1.8f - 9, 0});
            for (int part = 0; part < PartCount; ++part) {
                // The clip's tracks find a part by this name, while `MovedByCode` finds it by its
                // index among the children. Both rely on the parts being added in this order and
                // on the dog having no other children before them.
                SceneObject& object = figure.AddChild("Part" + std::to_string(part));
                auto& renderer = object.Add<SpriteRenderer>();
                renderer.Sprite = Content.Load<Sprite>("art/pelko/PelkoPawNear");
                renderer.SortingOrder = part;
            }
        }
        return figures;
    }
    // `beforeStep` runs inside the timed loop, so whatever it does counts as part of the frame.
    // That is how moving sprites by code can be compared with clips, whose work happens during
    // `Step`.
    void Measure(benchmark::State& state, auto beforeStep) {
        // These 200 frames come before the count is read, so memory that is allocated once at the
        // start doesn't show up in the average.
        for (int i = 0; i < 200; ++i) beforeStep(), Game.Step(FrameSeconds);
        long before = allocationCount;
        for (auto _ : state) beforeStep(), Game.Step(FrameSeconds);
        state.counters["AllocationsPerFrame"] =
            static_cast<double>(allocationCount - before) / static_cast<double>(state.iterations());
    }
};

// Makes a loop of half a second with six keys for each value, much like the clip of Pelko running.
std::shared_ptr<Clip> MakeClip() {
    auto clip = std::make_shared<Clip>();
    clip->Name = "Run";
    clip->Length = 0.5f;
    clip->Loops = true;
    for (int part = 0; part < PartCount; ++part) {
        for (const char* field : {"Position.X", "Position.Y", "Rotation", "Scale.X", "Scale.Y"}) {
            std::vector<CurveKey> keys;
            // The keys are at 0 to 0.5 seconds, the clip's whole length. Five steps of 1.2566 add
            // up to 6.283, a full turn of the sine, so the last key equals the first and the loop
            // has no jump. Adding `part` shifts the curve, so neighbouring parts move differently.
            for (int i = 0; i <= 5; ++i)
                keys.push_back(
                    {static_cast<float>(i) * 0.1f, std::sin(static_cast<float>(i + part) * 1.2566f) + 1});
            // 14 parts with 5 fields give 70 tracks for a dog. The name must match the one from
            // `AddFigures`.
            clip->Tracks.push_back({"Part" + std::to_string(part), field, Curve(std::move(keys)), {}});
        }
    }
    return clip;
}

void MovedByClips(benchmark::State& state) {
    BenchScene scene;
    auto clip = MakeClip();
    // The 100 dogs share one clip, but each has its own `Figure`. The name given to `Play` must be
    // the clip's `Name`.
    for (SceneObject* object : scene.AddFigures()) {
        auto& figure = object->Add<Figure>();
        figure.Clips = {clip};
        figure.Play(0, "Run", true);
    }
    scene.Measure(state, [] {});
}

// Sets the same five values for each part as the clip does: two for the position, one for the
// rotation and two for the scale.
void MovedByCode(benchmark::State& state) {
    BenchScene scene;
    auto figures = scene.AddFigures();
    float time = 0;
    scene.Measure(state, [&] {
        time += static_cast<float>(FrameSeconds);
        for (SceneObject* figure : figures) {
            for (int part = 0; part < PartCount; ++part) {
                // The sine repeats after 6.283 / 12 = 0.52 seconds, close to the clip's half
                // second.
                float swing = std::sin(time * 12 + static_cast<float>(part));
                SceneObject& object = figure->Child(static_cast<std::size_t>(part));
                object.SetLocalPosition({swing + 1, swing, 0});
                object.SetLocalRotation(swing);
                object.SetLocalScale({swing + 1, swing + 2});
            }
        }
    });
}

// An animator with 30 parameters and 20 states. Each state has nearly a hundred transitions to others, but
// none is ever taken.
void HeroAnimator(benchmark::State& state) {
    Loop game(Workers::Mode::Repeatable);
    auto plan = std::make_shared<AnimatorPlan>();
    for (int i = 0; i < 30; ++i)
        plan->Parameters.push_back(
            {AnimatorKey("Parameter" + std::to_string(i)), AnimatorParameterKind::Float});
    AnimatorLayer& layer = plan->Layers.emplace_back();
    // 20 states with 5 transitions leading to each make 100. Without the 5 that lead to a state
    // itself, 95 go to others.
    for (int i = 0; i < 20; ++i) {
        AnimatorKey name("State" + std::to_string(i));
        layer.States.emplace_back().Name = name;
        for (int offset = 0; offset < 5; ++offset) {
            AnimatorTransition& transition = layer.Transitions.emplace_back();
            transition.To = name;
            // The highest index is 19 + 4 = 23, so it stays within the 30 parameters. The last six
            // are in no condition, but are set in each frame all the same.
            transition.Conditions.push_back({plan->Parameters[static_cast<std::size_t>(i + offset)].Name,
                                             AnimatorCondition::Test::Greater, 2});
        }
    }
    // The plan must have all its parameters, states and transitions by now.
    plan->Connect();
    SceneObject& hero = game.GetWorld().Scene().AddChild("Hero");
    auto& animator = hero.Add<Animator>();
    animator.Plan = plan;
    animator.OnCreated();
    float value = 0;
    for (auto _ : state) {
        // The value climbs in steps of 0.01 and returns to 0 once it has passed 1. It never gets
        // near 2, the limit in the conditions, so they are tested again and again without being
        // met.
        value = value > 1 ? 0 : value + 0.01f;
        for (const AnimatorParameter& parameter : plan->Parameters) animator.SetFloat(parameter.Name, value);
        game.Step(FrameSeconds);
    }
}

// The dogs are reported in milliseconds, but the animator in microseconds.
BENCHMARK(MovedByClips)->Unit(benchmark::kMillisecond);
BENCHMARK(MovedByCode)->Unit(benchmark::kMillisecond);
BENCHMARK(HeroAnimator)->Unit(benchmark::kMicrosecond);

}  // namespace
