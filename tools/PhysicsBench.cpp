// Compares our physics with plain Box2D in a level of 1,600 tiles and 200 walkers. With our physics, the
// level also has 60 trigger zones and casts 200 rays per step. Target: at most 1.3 times the time of plain
// Box2D, without allocations.
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Loop.h"
#include "tools/AllocationCount.h"

#include <algorithm>
#include <chrono>

#include <benchmark/benchmark.h>
#include <box2d/box2d.h>

namespace {

using namespace Engine;

constexpr int FloorCount = 25, TilesPerFloor = 64, WalkerCount = 200, ZoneCount = 60;

Vector2 StartPosition(int walker) { return {float(walker % 8) * 7 + 3, float(walker / 8) * 4 + 1}; }
float VelocityX(int walker, int step) { return (step / 100 + walker) % 2 ? 3.0f : -3.0f; }

struct PlainBox2DLevel {
    b2World World{{0, -9.81f}};
    b2Body* Bodies[WalkerCount];
    int StepCount = 0;

    PlainBox2DLevel() {
        b2PolygonShape box;
        box.SetAsBox(0.5f, 0.5f);
        b2CircleShape ball;
        ball.m_radius = 0.45f;
        b2BodyDef definition;
        for (int i = 0; i < FloorCount * TilesPerFloor; i++) {
            definition.position.Set(float(i % TilesPerFloor), float(i / TilesPerFloor * 4));
            World.CreateBody(&definition)->CreateFixture(&box, 0);
        }
        definition.type = b2_dynamicBody;
        for (int i = 0; i < WalkerCount; i++) {
            definition.position.Set(StartPosition(i).X, StartPosition(i).Y);
            Bodies[i] = World.CreateBody(&definition);
            if (i % 2)
                Bodies[i]->CreateFixture(&box, 1);
            else
                Bodies[i]->CreateFixture(&ball, 1);
        }
    }
    void Step() {
        for (int i = 0; i < WalkerCount; i++)
            Bodies[i]->SetLinearVelocity({VelocityX(i, StepCount), Bodies[i]->GetLinearVelocity().y});
        World.Step(0.02f, 8, 3);
        StepCount++;
    }
};

struct PhysicsWorldLevel {
    PhysicsWorld World;
    SimBody* Bodies[WalkerCount];
    int StepCount = 0, Touches = 0, HitCount = 0;

    PhysicsWorldLevel() {
        World.OnTouchChanged = [this](const TouchChange&) { Touches++; };
        auto box = ColliderShape::Box({1, 1});
        for (int i = 0; i < FloorCount * TilesPerFloor; i++)
            World.AddBody({BodyTypeEnum::Static}, {float(i % TilesPerFloor), float(i / TilesPerFloor * 4)})
                .AddCollider(box);
        for (int i = 0; i < WalkerCount; i++) {
            Bodies[i] = &World.AddBody({}, StartPosition(i));
            Bodies[i]->AddCollider(i % 2 ? box : ColliderShape::Circle(0.45f));
        }
        for (int i = 0; i < ZoneCount; i++)
            World.AddBody({BodyTypeEnum::Static}, StartPosition(i * 3) + Vector2{2, 0.5f})
                .AddCollider(ColliderShape::Box({3, 2}))
                .SetSettings({.IsTrigger = true});
    }
    void Step() {
        PhysicsHit hits[10];
        for (int i = 0; i < WalkerCount; i++) {
            Bodies[i]->SetVelocity({VelocityX(i, StepCount), Bodies[i]->Velocity().Y});
            Vector2 direction{VelocityX(i, StepCount) > 0 ? 1.0f : -1.0f, 0};
            HitCount += int(World.RayCast(Bodies[i]->Position(), direction, 1.5f, hits).size());
        }
        World.Step();
        StepCount++;
    }
};

// The same level as `PhysicsWorldLevel`, but made of scene objects with components, which the loop updates.
struct SceneObjectLevel {
    Loop GameLoop{Workers::Mode::Repeatable};
    Physics& World = GameLoop.GetWorld().System<Physics>();
    Rigidbody* Bodies[WalkerCount];
    int StepCount = 0, Touches = 0, HitCount = 0;

    SceneObject& Add(Vector2 position) {
        SceneObject& object = GameLoop.GetWorld().Scene().AddChild("");
        object.SetPosition(position);
        return object;
    }
    SceneObjectLevel() {
        for (int i = 0; i < FloorCount * TilesPerFloor; i++)
            Add({float(i % TilesPerFloor), float(i / TilesPerFloor * 4)}).Add<BoxCollider>();
        for (int i = 0; i < WalkerCount; i++) {
            SceneObject& walker = Add(StartPosition(i));
            Bodies[i] = &walker.Add<Rigidbody>();
            if (i % 2)
                walker.Add<BoxCollider>();
            else
                walker.Add<CircleCollider>().SetRadius(0.45f);
        }
        for (int i = 0; i < ZoneCount; i++) {
            auto& zone = Add(StartPosition(i * 3) + Vector2{2, 0.5f}).Add<BoxCollider>();
            zone.SetSize({3, 2});
            zone.SetTrigger(true);
        }
    }
    void Step() {
        PhysicsHit hits[10];
        for (int i = 0; i < WalkerCount; i++) {
            Bodies[i]->SetVelocity({VelocityX(i, StepCount), Bodies[i]->Velocity().Y});
            Vector2 direction{VelocityX(i, StepCount) > 0 ? 1.0f : -1.0f, 0};
            HitCount += int(World.RayCast(Bodies[i]->Position(), direction, 1.5f, hits).size());
        }
        GameLoop.Step(0.02);
        StepCount++;
    }
};

template <class Level>
double MeasureSteps(Level& level, int steps) {
    auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < steps; i++) level.Step();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

template <class Level>
void CompareWithPlainBox2D(benchmark::State& state) {
    PlainBox2DLevel plain;
    Level ours;
    MeasureSteps(plain, 400);
    MeasureSteps(ours, 400);
    std::vector<double> ratios, plainTimes;
    ratios.reserve(100000);
    plainTimes.reserve(100000);
    long before = allocationCount;
    for (auto _ : state) {
        double plainTime = MeasureSteps(plain, 20), time = MeasureSteps(ours, 20);
        ratios.push_back(time / plainTime);
        plainTimes.push_back(plainTime / 20);
        state.SetIterationTime(time / 20);
    }
    state.counters["allocations"] = double(allocationCount - before);
    std::sort(ratios.begin(), ratios.end());
    std::sort(plainTimes.begin(), plainTimes.end());
    state.counters["ratio"] = ratios[ratios.size() / 2];
    state.counters["plain_us"] = plainTimes[plainTimes.size() / 2] * 1e6;
    state.counters["hits"] = double(ours.HitCount) / ours.StepCount;
}
BENCHMARK(CompareWithPlainBox2D<PhysicsWorldLevel>)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond)
    ->Iterations(200);
BENCHMARK(CompareWithPlainBox2D<SceneObjectLevel>)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond)
    ->Iterations(200);

}  // namespace
