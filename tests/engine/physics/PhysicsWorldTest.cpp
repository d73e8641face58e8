/*
 * Checks the collision world without any scene objects. The tests put bodies and colliders
 * straight into a `PhysicsWorld`, advance it in steps of 0.02 s and compare positions, contacts,
 * query results and reported touches with values worked out by hand. Touches arrive through
 * `OnTouchChanged`, which the fixture connects to a text log and some tests replace with a
 * listener of their own. The order in which colliders are added matters, because logs and casts
 * are compared by collider number.
 */
#include "engine/physics/PhysicsWorld.h"

#include <cstring>
#include <string>

#include <gtest/gtest.h>

namespace Engine {
namespace {

// gtest builds a new fixture, and so a new world, for each test. Collider numbers therefore start
// at 1 again, and a test can write them into its expected log.
struct PhysicsWorldTest : testing::Test {
    PhysicsWorld World;
    // All touches reported since `TakeLog` was last called. "+1 2;": colliders 1 and 2 began to touch;
    // "-1 2;": they stopped; "+1*2;": one of them is a trigger. Colliders are numbered in the order in which
    // they are added.
    std::string Log;

    PhysicsWorldTest() {
        World.OnTouchChanged = [this](const TouchChange& touch) {
            Log += (touch.IsEnter ? "+" : "-") + std::to_string(touch.First.Id()) +
                   (touch.IsTrigger ? "*" : " ") + std::to_string(touch.Second.Id()) + ";";
        };
    }
    std::string TakeLog() { return std::exchange(Log, {}); }
    void RunSteps(int steps) {
        while (steps-- > 0) World.Step();
    }
    SimCollider& Add(BodyTypeEnum type, Vector2 position, const ColliderShape& shape) {
        return World.AddBody({type}, position).AddCollider(shape);
    }
    // The flag is set before a step runs with this collider, so its first touch is already logged
    // with "*".
    SimCollider& AddTrigger(BodyTypeEnum type, Vector2 position, const ColliderShape& shape) {
        SimCollider& trigger = Add(type, position, shape);
        trigger.SetSettings({.IsTrigger = true});
        return trigger;
    }
    // Both ends are included. Neighbouring tiles meet at x = 0.5, 1.5 and so on without a gap, and
    // their tops lie at y = 0.5.
    void AddFloor(int from, int to) {
        for (int x = from; x <= to; x++) Add(BodyTypeEnum::Static, {float(x), 0}, ColliderShape::Box({1, 1}));
    }
};

const ColliderShape Cell = ColliderShape::Box({1, 1});

TEST_F(PhysicsWorldTest, ARoundFootRunsOverSeamsWithoutHopping) {
    AddFloor(-2, 40);
    // The capsule is 1.2 high, so it rests with its centre at 0.5 + 0.6 = 1.1, which is where it
    // starts.
    SimBody& runner = World.AddBody({.Freeze = BodyFreezeEnum::Rotation}, {0, 1.1f});
    runner.AddCollider(ColliderShape::Capsule({0.6f, 1.2f}));
    RunSteps(20);
    float lowest = 9, highest = 0, slowest = 9;
    for (int i = 0; i < 300; i++) {
        // Y is passed on as the solver left it, so that a hop at a seam stays visible. 300 steps
        // at 5 units per second cover 30 units, which ends before the last tile.
        runner.SetVelocity({5, runner.Velocity().Y});
        World.Step();
        lowest = std::min(lowest, runner.Position().Y);
        highest = std::max(highest, runner.Position().Y);
        slowest = std::min(slowest, runner.Velocity().X);
    }
    EXPECT_NEAR(lowest, 1.1f, 0.011f);
    EXPECT_LT(highest - lowest, 0.01f);
    EXPECT_GT(slowest, 4.5f);
}

TEST_F(PhysicsWorldTest, ACrateSlidesOverSeamsAtAnySpeedButStopsAtAWall) {
    AddFloor(-2, 20);
    Add(BodyTypeEnum::Static, {20, 1}, Cell);
    for (float speed : {0.1f, 0.5f, 3.0f, 7.0f}) {
        SimCollider& crate = Add(BodyTypeEnum::Dynamic, {0, 1}, Cell);
        crate.SetSettings({.Friction = 0});
        // `SetSettings` replaces all settings. The type can be left out because a body is dynamic
        // by default.
        crate.Body().SetSettings({.Freeze = BodyFreezeEnum::Rotation});
        RunSteps(5);
        crate.Body().SetVelocity({speed, 0});
        // The step count makes each crate travel about 2.4 units: 2.4 / 3 / 0.02 = 40 steps at
        // speed 3. At speed 7 it is cut to 17 steps, or 2.38 units, hence the wide tolerance.
        for (int i = 0; i < int(2.4f / speed / 0.02f); i++) World.Step();
        EXPECT_NEAR(crate.Body().Velocity().X, speed, speed * 0.01f);
        EXPECT_NEAR(crate.Body().Position().X, 2.4f, 0.2f);
        crate.Body().SetVelocity({10, 0});
        RunSteps(200);
        // The wall's left side is at 19.5 and the crate is 0.5 wide on each side of its centre, so
        // it stops at 19. Without the wall it would travel 40 units.
        EXPECT_NEAR(crate.Body().Position().X, 19, 0.01f);
        // A crate left at the wall would stop the next one at 18.
        World.Remove(crate.Body());
    }
}

TEST_F(PhysicsWorldTest, AWalkerOnTilesAlwaysTouchesGroundWithAnUpwardNormal) {
    AddFloor(0, 20);
    for (const ColliderShape& shape : {Cell, ColliderShape::Capsule({0.6f, 1})}) {
        SimCollider& walker = Add(BodyTypeEnum::Dynamic, {0, 1}, shape);
        walker.Body().SetSettings({.Freeze = BodyFreezeEnum::Rotation});
        int touchedTileCount = 0, enteredCount = 0;
        // This listener captures locals by reference, so it must not be called after this round of
        // the loop.
        World.OnTouchChanged = [&](const TouchChange& touch) {
            touchedTileCount += touch.IsEnter ? 1 : -1;
            if (!touch.IsEnter) return;
            enteredCount++;
            ContactPoint points[20];
            float up = 0;
            // The tiles were added before the walker, so `First` is the tile. The contacts must
            // already be readable while the touch is being reported.
            for (ContactPoint& point : World.Contacts(walker, points))
                if (point.Other == &touch.First) up = std::max(up, point.Normal.Y);
            EXPECT_GT(up, 0.99f);
        };
        RunSteps(5);
        for (int i = 0; i < 250; i++) {
            walker.Body().SetVelocity({2, walker.Body().Velocity().Y});
            World.Step();
            // The count would drop to 0 if one tile were left before the next one was reported.
            EXPECT_GE(touchedTileCount, 1);
        }
        EXPECT_EQ(enteredCount, 11);  // 10 units in 5 seconds: from tile 0 to tile 10
        World.Remove(walker.Body());
        // Delivers the ends of the walker's last touches while the captured counters still exist.
        RunSteps(1);
    }
}

TEST_F(PhysicsWorldTest, ACapsuleSlidesDownAWallOfTilesAndABoxFitsItsShaft) {
    for (int y = 0; y < 20; y++) {
        Add(BodyTypeEnum::Static, {0, float(y)}, Cell);
        Add(BodyTypeEnum::Static, {2, float(y)}, Cell);
    }
    // The shaft reaches from x = 0.5 to 1.5, exactly the width of the crate.
    SimCollider& crate = Add(BodyTypeEnum::Dynamic, {1, 18}, Cell);
    // The capsule's left side starts at 2.81 - 0.3 = 2.51, just beside the wall's face at 2.5. The
    // loop below keeps pressing it against the seams.
    SimCollider& dog = Add(BodyTypeEnum::Dynamic, {2.81f, 18}, ColliderShape::Capsule({0.6f, 1.2f}));
    for (SimCollider* collider : {&crate, &dog}) {
        collider->SetSettings({.Friction = 0});
        collider->Body().SetSettings({.Freeze = BodyFreezeEnum::Rotation});
    }
    for (int i = 0; i < 60; i++) {
        dog.Body().SetVelocity({-2, dog.Body().Velocity().Y});
        World.Step();
    }
    // They fall freely for t = 1.2 s, which is 60 steps: g / 2 * t * (t + one step). The extra step is there
    // because the solver updates the speed before the position.
    float fallenY = 18 - 0.5f * 9.81f * 1.2f * 1.22f;
    // The expected height is 18 - 7.18 = 10.82, so both are still beside the tiles. A body caught
    // on a seam would be higher.
    EXPECT_NEAR(crate.Body().Position().Y, fallenY, 0.2f);
    EXPECT_NEAR(dog.Body().Position().Y, fallenY, 0.2f);
}

TEST_F(PhysicsWorldTest, EachTouchIsReportedOnceAndAlwaysEnds) {
    Add(BodyTypeEnum::Static, {0, 0}, ColliderShape::Box({9, 1}));                             // 1
    SimCollider& dog = Add(BodyTypeEnum::Dynamic, {0, 1}, ColliderShape::Capsule({2, 1}));     // 2: lies on 1
    SimCollider& zone = AddTrigger(BodyTypeEnum::Static, {0, 1}, ColliderShape::Box({1, 1}));  // 3
    RunSteps(10);
    // The floor and the zone meet at y = 0.5 too, but both are static, so no "+1*3;" appears.
    EXPECT_EQ(TakeLog(), "+1 2;+2*3;");

    zone.SetEnabled(false);
    RunSteps(1);
    EXPECT_EQ(TakeLog(), "-2*3;");
    zone.SetEnabled(true);
    RunSteps(1);
    EXPECT_EQ(TakeLog(), "+2*3;");
    dog.Body().SetSettings({.IsSimulated = false});
    RunSteps(2);
    EXPECT_EQ(TakeLog(), "-1 2;-2*3;");
    dog.Body().SetSettings({});
    RunSteps(2);
    EXPECT_EQ(TakeLog(), "+1 2;+2*3;");
    dog.SetSettings({.IsTrigger = true});
    dog.Body().SetSettings({BodyTypeEnum::Kinematic});
    dog.Body().SetVelocity({});
    RunSteps(1);
    // The solid touch with the floor ends and a trigger touch replaces it. The touch with the zone
    // was a trigger touch before, so it goes on without a report.
    EXPECT_EQ(TakeLog(), "-1 2;+1*2;");
    World.Remove(dog.Body());
    RunSteps(1);
    EXPECT_EQ(TakeLog(), "-1*2;-2*3;");
}

TEST_F(PhysicsWorldTest, TriggersFindBodiesThatTheSolverDoesNotMove) {
    AddTrigger(BodyTypeEnum::Static, {0, 0}, Cell);                         // 1
    Add(BodyTypeEnum::Static, {0, 0.5f}, Cell);                             // 2: two static ones never touch
    SimCollider& lift = AddTrigger(BodyTypeEnum::Kinematic, {5, 0}, Cell);  // 3
    SimCollider& block = Add(BodyTypeEnum::Kinematic, {-5, 0}, Cell);       // 4
    RunSteps(2);
    EXPECT_EQ(TakeLog(), "");
    // The lift's left side arrives at 0.9 - 0.5 = 0.4 and overlaps colliders 1 and 2 by 0.1.
    lift.Body().MoveTo({0.9f, 0});
    RunSteps(1);
    EXPECT_EQ(lift.Body().Position(), (Vector2{0.9f, 0}));
    EXPECT_EQ(TakeLog(), "+1*3;+2*3;");
    // The block now starts at x = 0.6 and y = 0.4. It overlaps the top of the lift by 0.1 and
    // stays 0.1 to the right of colliders 1 and 2.
    block.Body().SetPose({1.1f, 0.9f}, 0);
    RunSteps(1);
    EXPECT_EQ(TakeLog(), "+3*4;");
}

TEST_F(PhysicsWorldTest, AListenerMayRemoveTheBodyThatTouched) {
    SimCollider& floor = Add(BodyTypeEnum::Static, {0, 0}, ColliderShape::Box({9, 1}));
    AddTrigger(BodyTypeEnum::Static, {0, 0.5f}, ColliderShape::Box({9, 1}));
    // The crates start 0.01 deep in the floor, so they touch it at once, and 0.5 apart, so they
    // don't touch each other.
    for (int i = -2; i <= 2; i++) Add(BodyTypeEnum::Dynamic, {float(i) * 1.5f, 0.99f}, Cell);
    int endCount = 0;
    World.OnTouchChanged = [&](const TouchChange& touch) {
        if (!touch.IsEnter) endCount++;
        if (!touch.IsEnter || &touch.First != &floor) return;
        // The position is copied first, because `touch.Second` must not be used once its body is
        // removed.
        Vector2 position = touch.Second.Body().Position();
        World.Remove(touch.Second.Body());
        World.SetPairIgnored(Add(BodyTypeEnum::Dynamic, position + Vector2{0, 5}, Cell), floor, true);
    };
    RunSteps(5);
    EXPECT_EQ(endCount, 5);
    RunSteps(100);  // the five new bodies ignore the floor, and fall into the trigger and out of it
    EXPECT_EQ(endCount, 10);
}

TEST_F(PhysicsWorldTest, LayersAndIgnoredPairsDecideWhichCollidersTouch) {
    PhysicsLayers layers;
    layers.SetTouch(31, 0, false);
    World.SetLayers(layers);
    SimCollider& floor = Add(BodyTypeEnum::Static, {0, 0}, ColliderShape::Box({9, 1}));
    SimCollider& ghost = Add(BodyTypeEnum::Dynamic, {-2, 1}, Cell);
    SimCollider& crate = Add(BodyTypeEnum::Dynamic, {2, 1}, Cell);
    RunSteps(20);
    EXPECT_EQ(TakeLog(), "+1 2;+1 3;");
    ghost.SetLayer(31);
    World.SetPairIgnored(crate, floor, true);
    RunSteps(20);
    EXPECT_EQ(TakeLog(), "-1 2;-1 3;");
    // A free fall of 20 steps covers about 0.82 units, from 1 down to 0.18. Both bodies must start
    // to fall although they were resting.
    EXPECT_LT(ghost.Body().Position().Y, 0.5f);
    EXPECT_LT(crate.Body().Position().Y, 0.5f);
}

TEST_F(PhysicsWorldTest, AOneWaySurfaceTurnsWithItsObject) {
    for (float angle : {0.0f, 180.0f}) {
        // Gravity is reversed together with the shelf. Multiplying by `up` lets both rounds share
        // the same expected numbers.
        PhysicsWorld world({0, angle == 0 ? -9.81f : 9.81f});
        float up = angle == 0 ? 1.0f : -1.0f;
        SimCollider& shelf =
            world.AddBody({BodyTypeEnum::Static}, {0, 0}, angle).AddCollider(ColliderShape::Box({4, 0.3f}));
        shelf.SetSettings({.IsOneWay = true});
        SimBody& dog = world.AddBody({.Freeze = BodyFreezeEnum::Rotation}, {0, -1.5f * up});
        dog.AddCollider(ColliderShape::Capsule({0.6f, 1.2f}));
        // If the jump is too weak, only the dog's head gets through, and he falls back.
        dog.SetVelocity({0, 5 * up});
        float highest = -9;
        for (int i = 0; i < 55; i++) world.Step(), highest = std::max(highest, dog.Position().Y * up);
        // A speed of 5 lifts the dog by 25 / (2 * 9.81) = 1.27 to about -0.23. His head is then
        // above the shelf and his feet are still below it.
        EXPECT_GT(highest, -0.5f);
        EXPECT_LT(dog.Position().Y * up, -1.4f);
        dog.SetPose({0, -1.5f * up}, 0);
        dog.SetVelocity({0, 8 * up});
        for (int i = 0; i < 100; i++) world.Step();
        // A speed of 8 lifts him by 3.26, which brings his feet above the shelf. He lands with his
        // centre at 0.15 + 0.6 = 0.75.
        EXPECT_NEAR(dog.Position().Y * up, 0.75f, 0.02f);
        ContactPoint points[4];
        ASSERT_EQ(world.Contacts(dog, points).size(), 1u);
        EXPECT_NEAR(points[0].Normal.Y, up, 0.001f);
        EXPECT_NEAR(points[0].Point.Y, 0.15f * up, 0.02f);
    }
}

TEST_F(PhysicsWorldTest, CastsFindTheNearestCollidersAndOverlapsFindAll) {
    AddFloor(0, 9);                                                         // 1 to 10
    AddTrigger(BodyTypeEnum::Static, {4, 0}, ColliderShape::Circle(0.4f));  // 11
    PhysicsHit threeHits[3], allHits[20];
    auto ids = [](std::span<PhysicsHit> hits) {
        std::string text;
        for (PhysicsHit& hit : hits) text += std::to_string(hit.Sim->Id()) + " ";
        return text;
    };
    // The ray starts inside tile 4, hence distance 0. Tile 5 begins at x = 3.5 and the circle at
    // 3.6. The array has room for three hits, so the tiles farther away are left out.
    auto hits = World.RayCast({3, 0}, {1, 0}, 100, threeHits);
    EXPECT_EQ(ids(hits), "4 5 11 ");
    EXPECT_EQ(hits[0].Distance, 0);
    EXPECT_FLOAT_EQ(hits[1].Distance, 0.5f);
    EXPECT_EQ(hits[1].Normal, (Vector2{-1, 0}));
    EXPECT_FLOAT_EQ(hits[2].Distance, 0.6f);
    EXPECT_EQ(World.LineCast({-5, 0}, {50, 0}, allHits, {.IncludesTriggers = false}).size(), 10u);
    // `Layers` is a bit mask: 2 selects layer 1, while these colliders are on layer 0.
    EXPECT_EQ(World.LineCast({-5, 0}, {50, 0}, allHits, {.Layers = 2}).size(), 0u);
    EXPECT_EQ(World.LineCast({5, 0.1f}, {5, 0.1f}, allHits).size(), 1u);

    PhysicsHit found[20];
    EXPECT_EQ(World.OverlapPoint({4, 0}, found).size(), 2u);
    // This circle reaches down to y = 0.45, into tile 5 but not to the trigger's top at 0.4. The
    // next one also reaches the trigger and the two neighbours, whose corners are 0.71 away.
    EXPECT_EQ(World.OverlapCircle({4, 1}, 0.55f, found).size(), 1u);
    EXPECT_EQ(World.OverlapCircle({4, 1}, 0.75f, found).size(), 4u);
}

TEST_F(PhysicsWorldTest, ShapesCanBeConcaveScaledAndMirrored) {
    SimBody& body = World.AddBody({BodyTypeEnum::Static}, {10, 10}, 90);
    SimCollider& collider =
        body.AddCollider(ColliderShape::Polygon({{0, 0}, {0, 3}, {1, 3}, {1, 1}, {3, 1}, {3, 0}}));
    PhysicsHit found[4];
    // A turn by 90 degrees takes (x, y) to (-y, x), so the shape covers x from 7 to 10 and y from
    // 10 to 13.
    EXPECT_EQ(collider.Bounds(), (Rect{7, 10, 3, 3}));
    EXPECT_EQ(World.OverlapPoint({7.5f, 10.5f}, found).size(), 1u);  // (0.5, 2.5) in the shape's coordinates
    EXPECT_EQ(World.OverlapPoint({8, 12}, found).size(), 0u);        // (2, 2): outside the L-shape
    collider.SetPlacement(Matrix::Compose({}, 0, {-2, 1}));
    // Mirrored and doubled, the shape's x runs from -6 to 0, which the turn makes y from 4 to 10.
    EXPECT_EQ(collider.Bounds(), (Rect{7, 4, 3, 6}));
    EXPECT_EQ(World.OverlapPoint({7.5f, 9}, found).size(), 1u);
    collider.SetShape(ColliderShape::Box({1, 1}, {0, 0}, 0.25f));
    collider.SetPlacement({});
    // The rounding of 0.25 is added outside the box, so it reaches 0.75 from its centre. The point
    // (0.7, 0.7) is 0.28 away from the corner (0.5, 0.5) and therefore outside.
    EXPECT_EQ(World.OverlapPoint({10.7f, 10}, found).size(), 1u);
    EXPECT_EQ(World.OverlapPoint({10.7f, 10.7f}, found).size(), 0u);
}

TEST_F(PhysicsWorldTest, TheNearestPointIsFoundOnTurnedConcaveAndDisabledShapes) {
    SimBody& turnedBody = World.AddBody({BodyTypeEnum::Static}, {10, 0}, 90);
    SimCollider& box = turnedBody.AddCollider(ColliderShape::Box({4, 2}, {}, 0.5f));
    SimCollider& dentedCollider =
        turnedBody.AddCollider(ColliderShape::Polygon({{0, 0}, {4, 4}, {0, 2}, {-4, 4}}));
    box.SetEnabled(false);
    auto expectNearest = [](const SimCollider& collider, Vector2 from, Vector2 nearest) {
        EXPECT_LT(Distance(collider.NearestPoint(from), nearest), 1e-4f) << from.X << " " << from.Y;
    };
    // A point inside the shape is its own nearest point, even though the collider is disabled.
    expectNearest(box, {10, 1.9f}, {10, 1.9f});
    expectNearest(box, {10, 9}, {10, 2.5f});
    expectNearest(box, {14, 6}, {11.3f, 2.4f});  // on the arc around the corner (11, 2)
    // The point lies in the dent, where a filled outline would return the point itself. The
    // nearest edge runs from (8, 0) to (6, 4), and a fifth of the way along it is (7.6, 0.8).
    expectNearest(dentedCollider, {7, 0.5f}, {7.6f, 0.8f});
}

TEST_F(PhysicsWorldTest, BodiesObeyMassFreezeAndMoves) {
    World.SetGravity({});
    SimBody& body = World.AddBody();
    body.AddCollider(ColliderShape::Circle(1));
    body.SetSettings({.Mass = 4});
    // A mass of 0 is not accepted, and the previous one stays.
    body.SetSettings({.Mass = 0});
    EXPECT_EQ(body.Settings().Mass, 4);
    body.AddForce({200, 0});
    // The force must act in the first step only. If it stayed, the speed would be 2.
    RunSteps(2);
    EXPECT_NEAR(body.Velocity().X, 1, 1e-4f);  // 200 / 4 for one step of 0.02 s
    body.SetSettings({.Mass = 4, .AngularDrag = 0, .Freeze = BodyFreezeEnum::Y});
    body.SetVelocity({1, 3});
    body.SetAngularVelocity(90);
    float y = body.Position().Y;
    RunSteps(50);
    EXPECT_NEAR(body.Position().Y, y, 0.01f);
    EXPECT_NEAR(body.Angle(), 90, 0.1f);

    // A body with only a trigger keeps its mass when the trigger is switched off and on.
    SimBody& ghost = World.AddBody({}, {50, 0});
    SimCollider& area = ghost.AddCollider(ColliderShape::Circle(1));
    area.SetSettings({.IsTrigger = true});
    area.SetEnabled(false);
    area.SetEnabled(true);
    ghost.AddForce({50, 0});
    RunSteps(1);
    EXPECT_NEAR(ghost.Velocity().X, 1, 1e-4f);

    // `MoveTo` takes a lift to its target within one step, however far that is. The lift then has a velocity
    // until the next step: 50 units per second for the shorter move, which is 1 unit in 0.02 s.
    SimBody& lift = World.AddBody({BodyTypeEnum::Kinematic}, {20, 0});
    for (Vector2 target : {Vector2{20, 1}, Vector2{20, 9}}) {
        // The second move covers 8 units, from y = 1 to 9, and so needs 400 units per second.
        lift.MoveTo(target);
        lift.RotateTo(10);
        RunSteps(1);
        EXPECT_EQ(lift.Position(), target);
        EXPECT_GT(lift.Velocity().Y, 49.9f);
        RunSteps(1);
        EXPECT_EQ(lift.Position(), target);
        EXPECT_EQ(lift.Velocity(), Vector2());
    }
}

}  // namespace
}  // namespace Engine
