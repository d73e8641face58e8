#include "game/content/zones/InteractiveZone.h"
#include "tests/game/player/Yard.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct FakeJetpack final : IJetpack {
    explicit FakeJetpack(float seconds) : SecondsLeft(seconds) {}
    ReadOnlyProperty<bool> IsActive() const override { return Active; }
    ReadOnlyProperty<float> TimeLeft() const override { return SecondsLeft; }
    const Curve& HorizontalVelocity() const override { return Speed; }
    const Curve& VerticalVelocity() const override { return Speed; }
    float SmoothTime() const override { return 0.1f; }
    bool Tick(float deltaTime) override {
        SecondsLeft.Set(SecondsLeft.Value() - deltaTime);
        Active.Set(SecondsLeft.Value() > 0);
        return Active.Value();
    }
    Property<float> SecondsLeft;
    Property<bool> Active{true};
    Curve Speed = Curve::Line(0, 0, 1, 2);
};

struct FakeCutscene final : IControlBlocker {
    bool IsControlsVisible() const override { return false; }
};

}  // namespace

TEST(PlayerStates, SurvivesOneHitWithAShieldAndRespawnsAfterTheNext) {
    Yard yard({"     ", "  P  ", "#####"});
    CHealth& health = *yard.Character().Health;
    auto hurt = [&] { health.ApplyDamage.Execute({.Type = DamageTypeEnum::MeleeAttack, .Amount = 1}); };
    health.AddHealth.Execute();
    hurt();
    yard.Run(0.1);
    EXPECT_EQ(yard.State(), PlayerStateEnum::WoundedFall);
    EXPECT_GT(yard.Position().Y, 1.1f);
    yard.Run(1);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Idle);
    EXPECT_TRUE(yard.Input.IsControlsVisible().Value());

    yard.Run(CHealth::ImmortalTime);
    hurt();
    yard.Run(0.1);
    EXPECT_EQ(yard.State(), PlayerStateEnum::WoundedFall);
    yard.Run(1.5);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Dead);
    // He has fallen through the floor.
    EXPECT_LT(yard.Position().Y, -1);
    EXPECT_FALSE(yard.Input.IsControlsVisible().Value());
    EXPECT_EQ(yard.Fog.Light->Radius(), 0);

    yard.Respawn({2, 1});
    EXPECT_EQ(yard.State(), PlayerStateEnum::Idle);
    EXPECT_FALSE(yard.Character().IsDead.Value());
    EXPECT_NEAR(yard.Position().Y, 0.92f, 0.02f);
    EXPECT_GT(yard.Fog.Light->Radius(), 1);
}

TEST(PlayerStates, HitsOverrideHisNextStateAndThrowHimWhereHeLooks) {
    Yard yard({"   P   ", "#######"});
    CHealth& health = *yard.Character().Health;
    health.AddHealth.Execute();
    yard.Hold(Left, 0.1);
    yard.Hold(Nowhere, 0.3);
    // After a single step, he is about to run to the right, but still looks left.
    yard.Hold(Right, 0.02);
    health.ApplyDamage.Execute({.Type = DamageTypeEnum::MeleeAttack, .Amount = 1});
    yard.Run(0.02);
    EXPECT_EQ(yard.State(), PlayerStateEnum::WoundedFall);
    float startX = yard.Position().X;
    yard.Run(0.3);
    EXPECT_LT(yard.Position().X, startX - 0.2f);
}

TEST(PlayerStates, RespawnsAtRestAndFreeOfBlockers) {
    std::vector<std::string> rows(16, "   ");
    rows.push_back("###");
    Yard yard(rows);
    int teleports = 0;
    auto subscription = yard.Character().OnTeleport.Subscribe([&] { ++teleports; });
    yard.Respawn({1, 14});
    yard.Run(1);
    // Respawning stops even a deep fall, so he lands unhurt.
    yard.Respawn({1, 2});
    yard.Run(0.5);
    EXPECT_FALSE(yard.Character().IsDead.Value());
    EXPECT_EQ(teleports, 2);

    // If he dies during a cutscene, he is still dead when it ends.
    FakeCutscene cutscene;
    yard.Model.Input.ControlBlockers.Add(&cutscene);
    yard.Character().Health->KillImmediate.Execute();
    yard.Model.Input.ControlBlockers.Clear();
    yard.Run(1);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Dead);
    yard.Model.Input.ControlBlockers.Add(&cutscene);
    yard.Respawn({1, 1});
    EXPECT_EQ(yard.State(), PlayerStateEnum::Idle);
}

TEST(PlayerStates, TilesAreSolidAgainHoweverADigEnds) {
    Yard yard({"#P #", "#==#", "####"});
    FakeCutscene cutscene;
    yard.Hold(Down, 0.15);
    yard.Model.Input.ControlBlockers.Add(&cutscene);
    yard.Run(2);
    EXPECT_TRUE(yard.HasTile({1, 1}));

    yard.Model.Input.ControlBlockers.Clear();
    yard.Run(2);
    EXPECT_FALSE(yard.HasTile({1, 1}));
    // Put the same tile back, as the pool of tiles does: he must be able to stand on it.
    yard.Tiles.at({1, 1})->Collider->SetEnabled(true);
    yard.Respawn({1, 2});
    EXPECT_NEAR(yard.Position().Y, 1.92f, 0.02f);
}

TEST(PlayerStates, StandsStillDuringCutscenesAndMovesOnAfterwards) {
    Yard yard({"    P    ", "#########"});
    FakeCutscene cutscene;
    yard.Hold(Right, 0.3);
    yard.Model.Input.ControlBlockers.Add(&cutscene);
    EXPECT_EQ(yard.State(), PlayerStateEnum::None);
    yard.Run(0.5);
    float x = yard.Position().X;
    yard.Run(0.2);
    EXPECT_EQ(yard.Position().X, x);
    yard.Character().OverrideState.Set(PlayerStateEnum::PulledUp);
    EXPECT_EQ(yard.State(), PlayerStateEnum::PulledUp);
    yard.Character().OverrideState.Set(PlayerStateEnum::None);
    yard.Model.Input.ControlBlockers.Clear();
    yard.Run(0.1);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Running);
}

TEST(PlayerStates, UsesAZoneThatHeStandsInAndBarksElsewhere) {
    Yard yard({" P       ", "#########"});
    SceneObject& lever = yard.GetWorld().Scene().AddChild("Lever");
    lever.SetPosition({5, 1});
    lever.Add<BoxCollider>();
    auto& zone = lever.Add<InteractiveZone>();
    zone.RepeatPolicy = InteractionRepeatPolicyEnum::Multiple;
    zone.InteractionType = ExplicitInteractionTypeEnum::Switch;
    zone.IsInteractive.Set(true);
    zone.ForceDirection = true;
    zone.Direction = LookDirection::Left;
    int uses = 0, barks = 0;
    std::vector<CharacterThoughtsEnum> thoughts;
    Disposables subscriptions;
    zone.Interact.Subscribe([&] { ++uses; }).AddTo(subscriptions);
    yard.Character()
        .MindModel.Thoughts()
        .Subscribe([&](auto thought) { thoughts.push_back(thought); })
        .AddTo(subscriptions);
    yard.Character()
        .CharacterEvent.Subscribe([&](const auto& event) { barks += event == BarkEvent::Cached(); })
        .AddTo(subscriptions);
    yard.PressAction();
    yard.Run(0.1);
    EXPECT_EQ(barks, 1);
    yard.Hold(Right);
    while (yard.Position().X < 5) yard.Run(0.02);
    yard.Hold(Nowhere, 0.3);
    EXPECT_EQ(yard.Input.RichAction.Value(), RichActionEnum::InGameAction);
    yard.PressAction();
    yard.Run(0.1);
    EXPECT_EQ(uses, 1);
    EXPECT_EQ(barks, 1);
    EXPECT_EQ(yard.Character().LookDirection.Value(), LookDirection::Left);
    yard.Hold(Right, 1);
    EXPECT_EQ(thoughts, (std::vector{CharacterThoughtsEnum::Switch, CharacterThoughtsEnum::None}));
}

TEST(PlayerStates, GivesUpOnAZoneThatHeCannotReach) {
    Yard yard({" P  #   ", "########"});
    SceneObject& lever = yard.GetWorld().Scene().AddChild("Lever");
    lever.SetPosition({1, 1});
    lever.Add<BoxCollider>().SetSize({8, 1});
    SceneObject& target = lever.AddChild("Target");
    target.SetLocalPosition({5, 0});
    auto& zone = lever.Add<InteractiveZone>();
    zone.IsAutoPlay = true;
    zone.TargetPoint = target;
    zone.IsInteractive.Set(true);
    yard.Run(0.5);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Running);
    yard.Run(0.5);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Idle);
    EXPECT_TRUE(zone.IsInteractive.Value());
}

TEST(PlayerStates, UsesAZoneFromWhereAWallStopsHim) {
    Yard yard({" P# ", "####"});
    yard.Hold(Right, 0.5);
    yard.Hold(Nowhere, 0.3);
    SceneObject& lever = yard.GetWorld().Scene().AddChild("Lever");
    lever.SetPosition({1, 1});
    lever.Add<BoxCollider>().SetSize({1, 1});
    SceneObject& target = lever.AddChild("Target");
    target.SetPosition({yard.Position().X + 0.1f, 1});
    auto& zone = lever.Add<InteractiveZone>();
    zone.TargetPoint = target;
    zone.IsInteractive.Set(true);
    yard.Run(0.1);
    yard.Buttons.Command.Set(MakeHeld<ActionInputCommand>());
    yard.Run(0.2);
    EXPECT_FALSE(zone.IsInteractive.Value());
}

TEST(PlayerStates, FliesWhileTheStickPointsUpAndTheJetpackLasts) {
    Yard yard({"       ", "       ", "       ", "       ", "       ", "   P   ", "#######"});
    FakeJetpack jetpack(1);
    yard.Character().Jetpack.Set(&jetpack);
    EXPECT_TRUE(yard.Input.IsUpDirectionUsed().Value());
    // With a jetpack, buttons that also steer upwards don't make him jump.
    using Condition = JumpInputCommand::ConditionEnum;
    yard.Buttons.Command.Set(MakeHeld<JumpInputCommand>(Condition::NoJetpack));
    yard.Run(0.1);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Idle);
    yard.Buttons.Raw.Set({0, 1});
    yard.Hold(Up, 0.6);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Jetpack);
    EXPECT_GT(yard.Position().Y, 1.5f);
    yard.Run(0.6);
    EXPECT_NE(yard.State(), PlayerStateEnum::Jetpack);
    EXPECT_FALSE(yard.Input.IsUpDirectionUsed().Value());
    yard.Character().Jetpack.Set(nullptr);
    yard.Buttons.Raw.Set({});
    yard.Hold(Nowhere, 1.5);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Idle);
    EXPECT_EQ(yard.Errors, "");
}
