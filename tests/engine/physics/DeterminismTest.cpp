#include "engine/physics/PhysicsWorld.h"

#include <cstring>

#include <gtest/gtest.h>

namespace Engine {
namespace {

// A pit of crates, balls and capsules, stirred by a lift, a paddle and a listener that moves bodies back to
// the top. Returns a hash of all touches and final positions.
std::uint64_t HashOfBusyScene() {
    PhysicsWorld world;
    std::vector<SimBody*> bodies;
    for (int x = -12; x <= 12; x++)
        for (int y = 0; y < 9; y++)
            if (y == 0 || std::abs(x) == 12)
                world.AddBody({BodyTypeEnum::Static}, {float(x), float(y)})
                    .AddCollider(ColliderShape::Box({1, 1}));
    const ColliderShape shapes[] = {ColliderShape::Box({0.8f, 0.8f}), ColliderShape::Circle(0.4f),
                                    ColliderShape::Capsule({0.5f, 1}),
                                    ColliderShape::Polygon({{-0.4f, -0.4f}, {0.4f, -0.4f}, {0, 0.5f}})};
    for (int i = 0; i < 240; i++) {
        bodies.push_back(
            &world.AddBody({.AngularDrag = 0}, {float(i % 20) - 9.7f, 2 + float(i / 20)}, float(i * 7)));
        bodies.back()->AddCollider(shapes[i % 4]).SetSettings({.Friction = 0.3f, .Bounce = i % 5 ? 0 : 0.6f});
    }
    SimBody& lift = world.AddBody({BodyTypeEnum::Kinematic}, {-6, 1});
    lift.AddCollider(ColliderShape::Box({3, 0.5f}));
    SimBody& paddle = world.AddBody({.AngularDrag = 0}, {5, 4});
    paddle.AddCollider(ColliderShape::Box({6, 0.4f}));
    world.AddJoint({.Kind = JointKindEnum::Hinge, .UsesMotor = true, .MotorSpeed = 90}, paddle);
    SimCollider& zone = world.AddBody({BodyTypeEnum::Static}, {0, 1}).AddCollider(ColliderShape::Box({2, 1}));
    zone.SetSettings({.IsTrigger = true});

    std::uint64_t hash = 14695981039346656037u;
    auto addToHash = [&hash](auto value) {
        unsigned char bytes[sizeof value];
        std::memcpy(bytes, &value, sizeof value);
        for (unsigned char byte : bytes) hash = (hash ^ byte) * 1099511628211u;
    };
    world.OnTouchChanged = [&](const TouchChange& touch) {
        addToHash(touch.First.Id());
        addToHash(touch.Second.Id() * 2 + touch.IsEnter);
        if (!touch.IsTrigger || !touch.IsEnter) return;
        SimCollider& enteringCollider = &touch.First == &zone ? touch.Second : touch.First;
        enteringCollider.Body().SetPose({enteringCollider.Body().Position().X, 14}, 0);
    };
    for (int step = 0; step < 300; step++) {
        lift.MoveTo({-6, 2 + 1.5f * float(step % 100) / 100});
        world.Step();
    }
    for (SimBody* body : bodies) addToHash(body->Position()), addToHash(body->Angle());
    return hash;
}

// The hash is the same for every build and every run. A change to the solver, or to how we use it, may change
// the hash: then replace it here, and record all `.play` files again.
TEST(DeterminismTest, ABusySceneEndsInOneExactHash) {
    std::uint64_t first = HashOfBusyScene();
    EXPECT_EQ(first, HashOfBusyScene());
    EXPECT_EQ(first, 4162752516109602599u);
}

}  // namespace
}  // namespace Engine
