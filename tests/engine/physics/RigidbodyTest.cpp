/*
 * Checks physics as game code meets it: components on scene objects, driven by a whole game loop.
 * The tests change an object's position, scale, layer or active state and expect its bodies,
 * colliders and joints to follow, while moving bodies carry their objects along. Touches come back
 * through component callbacks, which recorder components turn into text or a set of ids. Some
 * effects are checked at once and others after a step, so where `RunSteps` stands is part of what
 * is tested. The last test mixes such changes at random and from inside the callbacks.
 */
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/inject/Container.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"

#include <functional>
#include <random>
#include <set>

#include <gtest/gtest.h>

namespace Engine {
namespace {

// Logs what its object touches: "+crate;" and "-crate;" when a contact begins and ends, "in zone;" and
// "out zone;" for triggers.
struct TouchRecorder : ComponentOf<TouchRecorder> {
    std::string Log;

    // " below" is added when the first contact's normal points up, that is, when the other object
    // supports this one. The contacts are tested for being empty before the first one is read.
    void OnCollisionEnter(const Collision& collision) override {
        ContactPoint points[20];
        auto found = collision.Contacts(points);
        Log += "+" + collision.Other.Object().Name();
        if (!found.empty() && found[0].Normal.Y > 0.99f) Log += " below";
        Log += ";";
    }
    void OnCollisionExit(const Collision& collision) override {
        Log += "-" + collision.Other.Object().Name() + ";";
    }
    // The first collider is the object's own. Just the other one is logged, by the name of the
    // object that holds it, which can be a child of the body's object.
    void OnTriggerEnter(Collider&, Collider& other) override { Log += "in " + other.Object().Name() + ";"; }
    void OnTriggerExit(Collider&, Collider& other) override { Log += "out " + other.Object().Name() + ";"; }
    std::string TakeLog() { return std::exchange(Log, {}); }
};

// `GamePhysics` is taken from `Game`, so it has to be declared after it.
struct RigidbodyTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    Physics& GamePhysics = Game.GetWorld().System<Physics>();

    // The position is in world coordinates even if there is a parent, because it is set after the
    // object has been added as a child.
    SceneObject& Add(std::string name, Vector2 position, SceneObject* parent = nullptr) {
        SceneObject& object = (parent ? *parent : Game.GetWorld().Scene()).AddChild(std::move(name));
        object.SetPosition(position);
        return object;
    }
    // A frame of 0.02 s is exactly one physics step long, so frames and steps coincide here. Tests
    // of other frame rates call `Game.Step` themselves.
    void RunSteps(int steps) {
        while (steps-- > 0) Game.Step(0.02);
    }
};

TEST_F(RigidbodyTest, ObjectsDestroyedTogetherAreNotNotifiedAboutEachOther) {
    std::string finalLogs;
    // Copies its log to a string outside the scene when it is destroyed, because the component
    // can't be asked afterwards.
    struct FinalRecorder : ComponentOf<FinalRecorder, TouchRecorder> {
        std::string* FinalLogs = nullptr;
        void OnDestroyed() override { *FinalLogs += Log; }
    };
    SceneObject& level = Add("level", {0, 0});
    for (const char* name : {"switch", "crate"}) {
        SceneObject& object = Add(name, {0, 0}, &level);
        // Without gravity both triggers stay where they overlap each other and the guest.
        object.Add<Rigidbody>().SetSettings({.GravityScale = 0});
        object.Add<FinalRecorder>().FinalLogs = &finalLogs;
        object.Add<BoxCollider>().SetTrigger(true);
    }
    SceneObject& guest = Add("guest", {0, 0});
    guest.Add<BoxCollider>();
    auto& recorder = guest.Add<TouchRecorder>();
    RunSteps(2);
    recorder.TakeLog();
    // No step follows: the guest must hear of both ends during this call, while the two destroyed
    // objects must not hear of each other.
    level.DestroyNow();
    EXPECT_EQ(finalLogs.find("out switch"), std::string::npos) << finalLogs;
    EXPECT_EQ(finalLogs.find("out crate"), std::string::npos) << finalLogs;
    EXPECT_EQ(recorder.TakeLog(), "out switch;out crate;");
}

TEST_F(RigidbodyTest, ReportsTouchesOfAChildsColliderToTheBodysObject) {
    SceneObject& floor = Add("floor", {0, 0});
    floor.Add<BoxCollider>().SetSize({20, 1});
    SceneObject& zone = Add("zone", {0, 1});
    auto& zoneRecorder = zone.Add<TouchRecorder>();
    zone.Add<BoxCollider>().SetTrigger(true);

    SceneObject& dog = Add("dog", {0, 1.02f});
    auto& recorder = dog.Add<TouchRecorder>();
    SceneObject& foot = Add("foot", {0, 1.02f}, &dog);
    auto& collider = foot.Add<CircleCollider>();
    EXPECT_EQ(collider.Body(), nullptr);
    // The collider was added to the child first and had no body until now. Components can thus be
    // added in either order.
    auto& body = dog.Add<Rigidbody>();  // takes over existing colliders
    EXPECT_EQ(collider.Body(), &body);
    RunSteps(10);
    EXPECT_EQ(recorder.TakeLog(), "in zone;+floor below;");
    // The zone is told about the foot, which holds the collider, and not about the dog, which
    // holds the body.
    EXPECT_EQ(zoneRecorder.TakeLog(), "in foot;");

    zone.Destroy();
    // `Destroy` takes effect in the loop, so a step is needed before the end is reported.
    // Deactivating the floor below reports it at once.
    RunSteps(1);
    EXPECT_EQ(recorder.TakeLog(), "out zone;");
    floor.SetActive(false);
    EXPECT_EQ(recorder.TakeLog(), "-floor;");
    RunSteps(10);
    EXPECT_LT(dog.Position().Y, 1);

    PhysicsHit hits[4];
    auto found = GamePhysics.RayCast(dog.Position().XY() + Vector2{0, 3}, {0, -1}, 9, hits);
    ASSERT_EQ(found.size(), 1u);
    // A hit names the object with the collider, although the body belongs to its parent.
    EXPECT_EQ(&found[0].Collider->Object(), &foot);
}

TEST_F(RigidbodyTest, ABroadBodyHasContactsWithEachOfItsTiles) {
    for (int x = 0; x < 30; x++) Add("tile", {float(x), 0}).Add<BoxCollider>();
    // The raft covers x from -0.5 to 29.5, exactly the 30 tiles. It starts 0.1 above them and
    // lands within the 20 steps.
    SceneObject& raft = Add("raft", {14.5f, 1.1f});
    raft.Add<Rigidbody>();
    raft.Add<BoxCollider>().SetSize({30, 1});
    auto& recorder = raft.Add<TouchRecorder>();
    RunSteps(20);
    std::string expectedLog;
    for (int x = 0; x < 30; x++) expectedLog += "+tile below;";
    EXPECT_EQ(recorder.TakeLog(), expectedLog);
}

TEST_F(RigidbodyTest, CollidersFollowObjectsThatCodeScalesMirrorsOrMoves) {
    SceneObject& tile = Add("tile", {5, 5});
    auto& box = tile.Add<BoxCollider>();
    box.SetOffset({1, 0});
    EXPECT_EQ(box.Bounds(), (Rect{5.5f, 4.5f, 1, 1}));
    tile.SetLocalScale({-2, 1});
    // The offset is scaled along with the box: the centre moves to 5 - 2 * 1 = 3 and the width
    // becomes 2, so the box covers x from 2 to 4. No step is needed for this.
    EXPECT_EQ(box.Bounds(), (Rect{2, 4.5f, 2, 1}));
    tile.SetLocalScale({1, 1});
    tile.SetRotation(90);
    // The turn takes the offset (1, 0) to (0, 1), which puts the centre at y = 5 + 1.
    EXPECT_NEAR(box.Bounds().Center().Y, 6, 1e-5f);
    tile.SetLayer(5);
    EXPECT_EQ(box.Sim().Layer(), 5);

    // A child's collider moves with the body. When code moves the child, its collider moves relative to the
    // body.
    SceneObject& robot = Add("robot", {0, 0});
    auto& body = robot.Add<Rigidbody>();
    body.SetSettings({.GravityScale = 0});
    SceneObject& arm = Add("arm", {2, 0}, &robot);
    auto& armCollider = arm.Add<CircleCollider>();
    body.SetVelocity({10, 0});
    RunSteps(10);
    // 10 steps at 10 units per second are 2 units, and the arm stays 2 units ahead of the robot.
    EXPECT_NEAR(robot.Position().X, 2, 1e-4f);
    EXPECT_NEAR(armCollider.Bounds().Center().X, 4, 1e-4f);
    arm.SetLocalPosition({0, 3});
    EXPECT_NEAR(armCollider.Bounds().Center().Y, 3, 1e-4f);
    robot.SetPosition({50, 0});
    EXPECT_NEAR(body.Position().X, 50, 1e-4f);
    EXPECT_NEAR(armCollider.Bounds().Center().X, 50, 1e-4f);
    // Placing the object moves its body but leaves the velocity as it was.
    EXPECT_NEAR(body.Velocity().X, 10, 1e-4f);
}

TEST_F(RigidbodyTest, ABodyKeepsItsCourseWhileCodeTurnsOrMirrorsItsObjectEveryFrame) {
    SceneObject& wheel = Add("wheel", {0, 0});
    auto& body = wheel.Add<Rigidbody>();
    body.SetSettings({.GravityScale = 0});
    wheel.Add<BoxCollider>();
    body.SetVelocity({10, 3});
    int frame = 0;
    Subscription turning = Game.Frame.Subscribe([&] {
        // Only the angle and the scale are written here. If this also put the object's drawn
        // position, which lies between two steps, back into the body, the body would fall behind
        // its course.
        wheel.SetRotation(float(++frame));
        wheel.SetLocalScale({frame % 2 ? 1.0f : -1.0f, 1});
    });
    for (int i = 0; i < 144; i++) Game.Step(1 / 144.0);
    // The frames add up to 1 s. One step moves the body by 0.2 units, so the tolerance allows for
    // a step that is not yet due.
    EXPECT_NEAR(body.Position().X, 10, 0.25f);
    EXPECT_NEAR(body.Position().Y, 3, 0.1f);
    EXPECT_NEAR(body.Rotation(), 144, 0.1f);
}

TEST_F(RigidbodyTest, APlatformMovedByCodeCarriesItsLoadAtAnyFrameRate) {
    // At 25 frames per second a frame holds two steps, while at 144 several frames pass before the
    // next step. The platform's speed has to come out the same in both cases, or friction would
    // carry the crate too far or not far enough.
    for (double framesPerSecond : {25.0, 60.0, 144.0}) {
        SceneObject &platform = Add("platform", {0, 0}), &crate = Add("crate", {0, 1});
        platform.Add<Rigidbody>().SetKinematic(true);
        platform.Add<BoxCollider>().SetSize({4, 1});
        crate.Add<Rigidbody>();
        crate.Add<BoxCollider>();
        RunSteps(20);
        float x = 0;
        Subscription moving = Game.Frame.Subscribe([&] {
            x += 2 * Game.Time().Delta();
            platform.SetPosition(Vector2{x, 0});
        });
        for (int i = 0; i < 3 * framesPerSecond; i++) Game.Step(1 / framesPerSecond);
        EXPECT_NEAR(platform.Position().X, 6, 1e-3f);
        // The crate takes a moment to catch up with a platform that starts at full speed.
        EXPECT_NEAR(crate.Position().X, 5.4f, 0.2f) << framesPerSecond;
        // A jump this long must take the body along at once instead of becoming a very fast move.
        platform.SetPosition(Vector2{100, 0});
        EXPECT_EQ(platform.Get<Rigidbody>()->Position().X, 100) << "it jumps to a distant place";
        // Both objects go before the next round, which builds its own at the same place. No frame
        // runs between here and the end of the round, so the subscribed code does not use the
        // destroyed platform.
        platform.DestroyNow();
        crate.DestroyNow();
    }
}

TEST_F(RigidbodyTest, AMirroredOrSquashedBodyKeepsTouchingTheGround) {
    Add("floor", {0, 0}).Add<BoxCollider>().SetSize({20, 1});
    SceneObject &dog = Add("dog", {0, 0.6f}), &other = Add("other", {50, 0});
    auto& body = dog.Add<Rigidbody>();
    auto& shape = dog.Add<CapsuleCollider>();
    shape.SetSize({0.8f, 1});
    shape.SetOffset({0, 0.5f});  // the object's position is at the dog's feet
    auto& recorder = dog.Add<TouchRecorder>();
    other.Add<BoxCollider>();
    RunSteps(50);
    EXPECT_EQ(recorder.TakeLog(), "+floor below;");
    // The capsule's lower end is at the object's origin, 0.5 - 1 / 2 = 0, so none of these scales
    // lifts it off the floor. The contacts must still be there before the next step.
    for (Vector2 scale : {Vector2{-1, 1}, Vector2{1, 1}, Vector2{1.1f, 0.9f}}) {
        dog.SetLocalScale(scale);
        ContactPoint points[4];
        EXPECT_FALSE(body.Contacts(points).empty()) << scale.X;
        // Disabling any collider reports all ended touches at once, so a touch lost for a moment would show.
        other.SetActive(!other.IsActive());
        RunSteps(1);
        EXPECT_EQ(recorder.TakeLog(), "") << scale.X;
    }
    // The shape grows with its object's scale.
    dog.SetLocalScale({1, 3});
    PhysicsHit hits[4];
    // The capsule now reaches from 0.5 up to 3.5. At its former height it would end at 1.5 and
    // miss the point.
    EXPECT_EQ(GamePhysics.OverlapPoint({0, 3.3f}, hits).size(), 1u);
}

TEST_F(RigidbodyTest, ARestingBodyNoticesWhenTilesAreMoved) {
    SceneObject &floor = Add("floor", {0, 0}), &tile = Add("tile", {5, 1}), &crate = Add("crate", {0, 1});
    floor.Add<BoxCollider>().SetSize({20, 1});
    tile.Add<BoxCollider>();
    crate.Add<Rigidbody>();
    crate.Add<BoxCollider>();
    // This gives the crate 4 s to come to rest. The changes below move other colliders only, and
    // the crate must react to them all the same.
    RunSteps(200);
    tile.SetPosition({0.7f, 1});
    RunSteps(100);
    // The tile now begins at x = 0.2, so the crate is pushed left until its right side is there:
    // 0.2 - 0.5 = -0.3.
    EXPECT_NEAR(crate.Position().X, -0.3f, 0.02f);
    floor.SetPosition({0, -1});
    RunSteps(100);
    // The floor's top is now at -0.5, so the crate's centre comes down to 0.
    EXPECT_NEAR(crate.Position().Y, 0, 0.02f);
}

TEST_F(RigidbodyTest, AChildsBodyFollowsItsParentOnlyIfKinematicAndAtRest) {
    SceneObject& cart = Add("cart", {0, 0});
    cart.SetLocalScale({-1, 1});
    auto& body = cart.Add<Rigidbody>();
    body.SetSettings({.GravityScale = 0});
    SceneObject& bird = Add("bird", {0, 4}, &cart);
    bird.Add<Rigidbody>().SetSettings({.GravityScale = 0});
    SceneObject& sensor = Add("sensor", {1, 0}, &cart);
    auto& sensorBody = sensor.Add<Rigidbody>();
    sensorBody.SetKinematic(true);
    body.SetVelocity({5, 0});
    RunSteps(50);
    // The cart covers 5 units in 50 steps. The bird has a dynamic body and stays at x = 0, while
    // the kinematic sensor keeps its distance of 1, even though the cart is mirrored.
    EXPECT_NEAR(cart.Position().X, 5, 1e-3f);
    EXPECT_NEAR(bird.Position().X, 0, 1e-3f);
    EXPECT_NEAR(sensor.Position().X, 6, 1e-3f);
    EXPECT_NEAR(sensorBody.Position().X, 6, 1e-3f);
}

TEST_F(RigidbodyTest, ObjectsAreDrawnBetweenStepsAndThenReturnToTheirBodies) {
    SceneObject& ball = Add("ball", {0, 0});
    auto& body = ball.Add<Rigidbody>();
    body.SetSettings({.GravityScale = 0});
    body.SetVelocity({50, 0});  // one unit per step
    std::vector<float> drawnX;
    Subscription drawing = Game.Draw.Subscribe([&] { drawnX.push_back(ball.Position().X); });
    for (int i = 0; i < 8; i++) Game.Step(0.005);
    // Four frames of 0.005 s make one step, so each frame should draw the ball a quarter of a unit
    // farther on. The first four frames are skipped, because they only lead up to the first step.
    for (std::size_t i = 4; i < drawnX.size(); i++) EXPECT_NEAR(drawnX[i] - drawnX[i - 1], 0.25f, 0.01f) << i;
    // Between frames the object is back at its body's position, so game code does not see the
    // position that was drawn.
    EXPECT_NEAR(ball.Position().X, body.Position().X, 1e-5f);
}

TEST_F(RigidbodyTest, AJointFollowsWhenItsObjectIsPlacedAfterwards) {
    SceneObject& door = Add("door", {0, 0});
    door.Add<Rigidbody>();
    auto& slider = door.Add<Joint>();
    // The angle is relative to the object: 90 degrees points up for now, and left once the door
    // itself has been turned by 90.
    slider.SetSettings({.Kind = JointKindEnum::Slider,
                        .Angle = 90,
                        .UsesMotor = true,
                        .MotorSpeed = 1,
                        .UsesLimits = true,
                        .UpperLimit = 1});
    door.SetPosition({30, 10});
    door.SetRotation(90);  // the slider's line now points to the left
    RunSteps(100);
    // The motor would cover 2 units in 100 steps, but the upper limit stops it after 1, at 30 - 1
    // = 29. A line kept from before the placement would lead elsewhere.
    EXPECT_NEAR(door.Position().X, 29, 0.01f);
    EXPECT_NEAR(door.Position().Y, 10, 0.01f);
    EXPECT_NEAR(slider.Travel(), 1, 0.01f);
    // The joint and its body are taken down while inactive. The step afterwards carries out the
    // deferred destruction.
    door.SetActive(false);
    door.Destroy();
    RunSteps(1);
}

TEST_F(RigidbodyTest, TemplatesSetUpBodiesCollidersJointsAndLayers) {
    // The name has to be known before the template and the masks below refer to it.
    LayerNames::Set(12, "NonInteractive");
    Template cart(Json::Parse(R"({
        "Name": "Cart", "Layer": "NonInteractive",
        "Components": [{"Type": "Rigidbody", "Mass": 0, "GravityScale": 0, "Freeze": "Rotation"},
                       {"Type": "BoxCollider", "Size": {"x": 2, "y": 1}, "Friction": 0.1}],
        "Children": [{"Name": "Wheel", "Position": {"x": 1, "y": -1, "z": 0},
                      "Components": [{"Type": "Rigidbody", "GravityScale": 0}, {"Type": "CircleCollider", "Radius": 0.3},
                                     {"Type": "Joint", "Settings": {"Kind": "Hinge"}, "Connected": ".."}]}]
    })"));
    Container services;
    SceneObject& cartObject = cart.Instantiate(Game.GetWorld().Scene(), services);
    cartObject.SetPosition({40, 5});
    cartObject.Get<Rigidbody>()->SetVelocity({1, 0});
    RunSteps(50);
    // The template's mass of 0 is not accepted, so the default of 1 remains.
    EXPECT_EQ(cartObject.Get<Rigidbody>()->Settings().Mass, 1);
    SceneObject& wheel = *cartObject.Find("Wheel");
    // The wheel has a dynamic body of its own, which does not follow its parent by itself. The
    // hinge to ".." has to hold it at this offset while the cart moves.
    EXPECT_NEAR(Distance(wheel.Position().XY(), cartObject.Position().XY() + Vector2{1, -1}), 0, 0.01f);
    PhysicsHit hits[4];
    EXPECT_EQ(GamePhysics.OverlapPoint(cartObject.Position().XY(), hits, {.Layers = 1u << 12}).size(), 1u);
    // A list of names becomes one bit per layer: bit 12 for the named layer and bit 0 for
    // "Default". An unknown name throws instead of giving an empty mask.
    EXPECT_EQ(FromJson<LayerMask>(Json::Parse(R"(["NonInteractive", "Default"])")), LayerMask(1 << 12 | 1));
    EXPECT_THROW(FromJson<LayerMask>(Json::Parse(R"(["Nowhere"])")), DataError);
}

// Tracks all colliders that touch its object. None may enter twice, or leave without having entered.
struct TouchTracker : ComponentOf<TouchTracker> {
    std::multiset<std::uint64_t> Touching;
    std::function<void(SceneObject&)> OnEnterOrLeave;

    void Enter(Collider& other) {
        EXPECT_EQ(Touching.count(other.Id()), 0u);
        // The id is stored before the callback runs. The callback may destroy the other object at
        // once, which calls `Leave` for this same id from inside `Enter`.
        Touching.insert(other.Id());
        if (OnEnterOrLeave) OnEnterOrLeave(other.Object());
    }
    void Leave(Collider& other) {
        EXPECT_EQ(Touching.erase(other.Id()), 1u);
        if (OnEnterOrLeave) OnEnterOrLeave(other.Object());
    }
    void OnCollisionEnter(const Collision& collision) override { Enter(collision.Other); }
    void OnCollisionExit(const Collision& collision) override { Leave(collision.Other); }
    void OnTriggerEnter(Collider&, Collider& other) override { Enter(other); }
    void OnTriggerExit(Collider&, Collider& other) override { Leave(other); }
};

TEST_F(RigidbodyTest, EveryTouchThatBeginsEndsWhateverListenersDo) {
    // The fixed seed gives the same sequence of rolls in each run, so a failure can be repeated.
    std::mt19937 random(7);
    auto roll = [&](int sides) { return int(random() % unsigned(sides)); };
    std::vector<Ref<SceneObject>> objects;
    // Called from the main loop and also from inside touch callbacks, so objects can change or
    // vanish while touches are being reported. Rolls of 10 and 11 change nothing.
    auto changeAtRandom = [&](SceneObject& object) {
        switch (roll(12)) {
            case 0:
                return object.Destroy();
            case 1:
                return object.DestroyNow();
            case 2:
                return object.SetActive(false);
            case 3:
                return object.Get<Collider>()->SetEnabled(roll(2));
            case 4:
                return object.Get<Collider>()->SetTrigger(roll(2));
            case 5:
                return object.SetLayer(roll(3));
            case 6:
                return object.SetPosition(Vector2{float(roll(8)), float(roll(8))});
            case 7:
                return object.Get<Collider>()->SetSettings(
                    {.IsTrigger = roll(2) == 1, .IsOneWay = roll(2) == 1});
            case 8:
                if (auto* body = object.Get<Rigidbody>()) body->SetSettings({BodyTypeEnum(roll(3))});
                return;
            case 9:
                if (auto* body = object.Get<Rigidbody>()) body->SetSimulated(roll(2));
                return;
            default:
                return;
        }
    };
    PhysicsLayers layers;
    // `SetLayer` above rolls 0, 1 or 2, so a change of layer can end a touch or allow a new one.
    layers.SetTouch(1, 2, false);
    GamePhysics.SetLayers(layers);
    for (int step = 0; step < 1500; step++) {
        if (objects.size() < 60) {
            // Up to 60 objects share 8 by 8 places, so many of them overlap from the start.
            SceneObject& object = Add("", {float(roll(8)), float(roll(8))});
            // About one object in three gets no body, which gives the others something static to
            // touch.
            if (roll(3)) object.Add<Rigidbody>();
            if (roll(2))
                object.Add<BoxCollider>();
            else
                object.Add<CapsuleCollider>();
            object.Add<TouchTracker>().OnEnterOrLeave = changeAtRandom;
            objects.push_back(&object);
        }
        SceneObject* object = objects[std::size_t(roll(int(objects.size())))].Get();
        // An inactive object is switched on again instead of being changed, so that it takes part
        // once more.
        if (object && !object->IsActive())
            object->SetActive(true);
        else if (object)
            changeAtRandom(*object);
        RunSteps(1);
        // A `Ref` is empty once its object is destroyed. Dropping those here makes room for new
        // objects and lets the loops at the end use each entry without a test.
        std::erase_if(objects, [](auto& each) { return !each; });
    }
    // The callbacks must go first. They could otherwise destroy objects while the loops below walk
    // over them, and they refer to locals of this test, which end before the fixture's scene does.
    for (auto& object : objects) object->Get<TouchTracker>()->OnEnterOrLeave = nullptr;
    for (auto& object : objects) object->Get<Collider>()->SetEnabled(false);
    RunSteps(1);
    // With all these colliders disabled, an id left in a set belongs to a touch whose end was not
    // reported.
    for (auto& object : objects) EXPECT_TRUE(object->Get<TouchTracker>()->Touching.empty());
}

}  // namespace
}  // namespace Engine
