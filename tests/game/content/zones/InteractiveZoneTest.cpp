/*
 * Moves an agent with two colliders in and out of zones and checks which zone he reports as his
 * current one. A new position takes effect through the loop's steps, so MoveDog runs some after
 * setting it, while a change of IsInteractive must show at once. UpdateCount counts the agent's
 * notifications, which lets tests notice superfluous ones too. The ordering test enters its zones
 * by direct calls and leaves the dog far away.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Loop.h"
#include "game/content/zones/InteractiveZone.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct InteractiveZoneTest : testing::Test {
    // Must stay ahead of GamePhysics and Dog, which are references taken from it while the fixture
    // is being built.
    Loop Game{Workers::Mode::Repeatable};
    Physics& GamePhysics = Game.GetWorld().System<Physics>();
    Disposables Owner;
    // A dog with two colliders: his body, and his head 2 units to the right. He starts far away from all
    // zones.
    SceneObject& Dog = Game.GetWorld().Scene().AddChild("Dog");
    Held<CInteractiveAgent> Agent;
    int UpdateCount = 0;

    InteractiveZoneTest() {
        Dog.SetPosition({50, 0});
        // Kinematic, so that physics neither drops nor pushes him and he stays where SetPosition
        // puts him.
        Dog.Add<Rigidbody>().SetKinematic(true);
        SceneObject& head = Dog.AddChild("Head");
        head.SetLocalPosition({2, 0});
        Dog.Add<BoxCollider>();
        head.Add<BoxCollider>();
        // Both objects share one agent, so he is inside a zone as long as either collider is.
        Agent = CInteractiveAgent::GetOrCreate({Dog, head});
        Agent->AddTo(Owner);
        Agent->OnZonesUpdate.Subscribe([this] { ++UpdateCount; }).AddTo(Owner);
    }
    // The zone stays at the origin, so MoveDog(0) brings the dog's body into it.
    InteractiveZone& AddZone(InteractionPriorityEnum priority = InteractionPriorityEnum::Medium,
                             bool isInteractive = true) {
        SceneObject& object = Game.GetWorld().Scene().AddChild("Zone");
        object.Add<BoxCollider>();
        auto& zone = object.Add<InteractiveZone>();
        zone.InteractionPriority = priority;
        zone.IsInteractive.Set(isInteractive);
        return zone;
    }
    void MoveDog(float x) {
        Dog.SetPosition({x, 0});
        Run(0.1);
    }
    void Run(double seconds) {
        // Steps until the time is reached, so Run(0.02) is a single step and Run(1.1) about 55.
        for (double time = 0; time < seconds; time += 0.02) Game.Step(0.02);
    }
    InteractiveZone* CurrentZone() { return Agent->GetZone(); }
};

}  // namespace

TEST_F(InteractiveZoneTest, RegistersWithAgentsInsideWhileUsable) {
    InteractiveZone& zone = AddZone(InteractionPriorityEnum::Medium, false);
    int leaveCount = 0;
    // Switching the zone off while he stands in it must not count as leaving.
    zone.ObserveAgentLeave(Agent.Get()).Subscribe([&] { ++leaveCount; }).AddTo(Owner);
    MoveDog(0);
    EXPECT_EQ(CurrentZone(), nullptr);
    zone.IsInteractive.Set(true);
    EXPECT_EQ(CurrentZone(), &zone);
    zone.IsInteractive.Set(false);
    EXPECT_EQ(CurrentZone(), nullptr);
    zone.IsInteractive.Set(true);

    // His head is still in the zone.
    MoveDog(-2);
    // With the dog at -2, his head is at -2 + 2 = 0, the zone's centre.
    EXPECT_EQ(CurrentZone(), &zone);
    EXPECT_EQ(leaveCount, 0);
    MoveDog(50);
    EXPECT_EQ(CurrentZone(), nullptr);
    EXPECT_EQ(leaveCount, 1);
    // The zone was switched on, off and on again, and then he left it.
    EXPECT_EQ(UpdateCount, 4);
}

TEST_F(InteractiveZoneTest, DestroyedZoneIsForgotten) {
    InteractiveZone& zone = AddZone();
    MoveDog(0);
    ASSERT_EQ(CurrentZone(), &zone);
    zone.Object().Destroy();
    Run(0.02);
    EXPECT_EQ(CurrentZone(), nullptr);
    // One notification for entering and one for losing the zone.
    EXPECT_EQ(UpdateCount, 2);
}

TEST_F(InteractiveZoneTest, OrdersByPriorityThenNewestWithSuspendedLast) {
    InteractiveZone& a = AddZone();
    InteractiveZone& b = AddZone(InteractionPriorityEnum::High);
    InteractiveZone& c = AddZone();
    for (InteractiveZone* zone : {&a, &b, &c}) Agent->EnterZone(*zone);
    auto zoneOrder = [&] {
        std::string names;
        // Refusing each zone makes the agent offer the next one, so the names spell out his whole
        // order.
        Agent->GetZone([&](const InteractiveZone& zone) {
            names += &zone == &a ? "a" : &zone == &b ? "b" : "c";
            return false;
        });
        return names;
    };
    EXPECT_EQ(zoneOrder(), "bca");

    Agent->SuspendZone(b, 1);
    Agent->SuspendZone(c, 1);
    // A zone that is left during its suspension must not come back when the suspension ends.
    Agent->LeaveZone(c);
    EXPECT_EQ(zoneOrder(), "a");
    Run(1.1);
    // The suspended zone was not offered at all before. Now it returns behind the other one,
    // despite its higher priority.
    EXPECT_EQ(zoneOrder(), "ab");
}

TEST_F(InteractiveZoneTest, RepeatPolicyDecidesWhetherItCanBeUsedAgain) {
    // The flags tell whether the zone is usable right after its first use, and 1.1 s later.
    for (auto [policy, now, later] : {std::tuple(InteractionRepeatPolicyEnum::Single, false, false),
                                      std::tuple(InteractionRepeatPolicyEnum::Multiple, true, true),
                                      std::tuple(InteractionRepeatPolicyEnum::Periodic, false, true)}) {
        InteractiveZone& zone = AddZone();
        zone.RepeatPolicy = policy;
        EXPECT_TRUE(zone.Interact.Execute(Agent.Get()));
        EXPECT_EQ(zone.IsInteractive.Value(), now);
        EXPECT_EQ(zone.Interact.Execute(Agent.Get()), now);
        Run(1.1);
        EXPECT_EQ(zone.IsInteractive.Value(), later);
    }
}

TEST_F(InteractiveZoneTest, StaysOffIfSwitchedOffDuringItsPause) {
    InteractiveZone& zone = AddZone();
    zone.RepeatPolicy = InteractionRepeatPolicyEnum::Periodic;
    zone.Interact.Execute(Agent.Get());
    // The pause already holds the value at false, so it must be switched on before switching it
    // off is a change. The end of the pause must then not turn it on again.
    zone.IsInteractive.Set(true);
    zone.IsInteractive.Set(false);
    Run(1.1);
    EXPECT_FALSE(zone.IsInteractive.Value());
}

TEST_F(InteractiveZoneTest, BoundsDecideWhereItIs) {
    InteractiveZone& zone = AddZone();
    EXPECT_EQ(zone.Bounds.Value(), Rect(-0.5f, -0.5f, 1, 1));
    // The new bounds reach from 9 to 13, so the body at 12 is inside, while a dog at 0 no longer
    // is.
    zone.Bounds.Set({9, -1, 4, 2});
    MoveDog(0);
    EXPECT_EQ(CurrentZone(), nullptr);
    MoveDog(12);
    EXPECT_EQ(CurrentZone(), &zone);
}
