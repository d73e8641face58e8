#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/objects/DecorationObject.h"
#include "game/level/bodies/CPhysicsBody.h"
#include "game/level/decor/AnimationEventsSkeletonBinder.h"
#include "game/level/decor/HeavyDecoration.h"
#include "game/level/decor/LevelDimensionsCheck.h"
#include "game/level/decor/ParallaxedObject.h"
#include "game/level/decor/PushableDecoration.h"
#include "game/level/decor/WheelVisuals.h"
#include "game/level/fog/IFogManager.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct LightsOnly : IFogManager {
    Subscription Register(const LightSpotSource&) override { return {}; }
    Stream<std::vector<const LightSpotSource*>> LightsUpdated() const override { return Lights; }
    Subject<std::vector<const LightSpotSource*>> Lights;
};

struct DecorTest : testing::Test {
    LightsOnly Fog;
    Assets Files{"assets"};
    App Game;
    Container Things;
    Disposables Owner;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();

    // Holds things until it is gone, as tiles do.
    Held<CTile> AddTile(Vector2Int cell) {
        SceneObject& object = Scene.AddChild("Tile");
        object.SetPosition(static_cast<Vector2>(cell));
        object.SetLayer(LayerNames::Find("World"));
        auto& collider = object.Add<BoxCollider>();
        Held<CTile> tile = CTile::GetOrCreate(object);
        tile->AddTo(Owner);
        tile->State
            .Subscribe([&collider](const TileState& state) {
                collider.SetEnabled(state.Stage < TileStageEnum::Digged);
            })
            .AddTo(Owner);
        tile->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultDiggable, cell});
        return tile;
    }
    static void SetStage(CTile& tile, TileStageEnum stage) {
        tile.State.Set(tile.State.Value().WithStage(stage));
    }
    void Run(double seconds) {
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

TEST_F(DecorTest, ABackgroundFollowsTheCameraFromWhereverItIsPut) {
    SceneObject& hills = Scene.AddChild("Hills");
    Property<Vector2> camera;
    auto& parallax = hills.Add<ParallaxedObjectCore>();
    parallax.Direction = ParallaxDirectionEnum::Horizontal;
    parallax.ConfigureCore(camera);
    Run(0.04);
    camera.Set({10, 5});
    EXPECT_EQ(hills.Position().XY(), Vector2(6, 0));
    // It was moved by others: from now on it counts from there.
    hills.SetPosition({8, 1});
    camera.Set({9, 5});
    EXPECT_NEAR(hills.Position().X, 8.6f, 1e-4f);
    EXPECT_EQ(hills.Position().Y, 1);
}

TEST_F(DecorTest, ABackgroundStaysWhereItIsWhenItsWorldIsPutInPlaceLater) {
    SceneObject& garden = Scene.AddChild("Garden");
    SceneObject& sky = garden.AddChild("Sky");
    Property<Vector2> camera(Vector2(10, 5));
    auto& parallax = sky.Add<ParallaxedObjectCore>();
    parallax.Power = 1 / 0.6f;
    parallax.ConfigureCore(camera);
    Run(0.04);
    garden.SetPosition({7, 3});
    for (float x : {10.1f, 10.2f, 10.3f}) {
        camera.Set({x, 5});
        EXPECT_NEAR(sky.Position().X, x, 1e-4f);
        EXPECT_NEAR(sky.Position().Y, 5, 1e-4f);
    }
}

TEST_F(DecorTest, APlantSwingsTheWayInWhichSomebodyRuns) {
    SceneObject& plant = Files.Load<Template>("objects/decor/Tuft")->Instantiate(Scene, Things);
    SceneObject& runner = Scene.AddChild("Runner");
    runner.Add<BoxCollider>().SetSize({0.4f, 0.4f});
    auto& body = runner.Add<Rigidbody>();
    body.SetSettings({.GravityScale = 0});
    auto contract = CPhysicsBody::GetOrCreate(runner);
    contract->AddTo(Owner);
    for (float velocity : {3.0f, -3.0f}) {
        runner.SetPosition({velocity / -3, 0.1f});
        body.SetVelocity({velocity, 0});
        contract->MeasuredVelocityAbsolute.Set({velocity, 0});
        Run(0.4);
        EXPECT_EQ(plant.Need<Animator>().State().Name(), velocity > 0 ? "Right" : "Left");
        Run(1.6);
        EXPECT_EQ(plant.Need<Animator>().State().Name(), "Rests");
    }
}

TEST_F(DecorTest, AClipStartsThoseOfFigures) {
    SceneObject& butterfly = Files.Load<Template>("objects/gateways/Butterfly")->Instantiate(Scene, Things);
    auto& figure = butterfly.Need<Figure>();
    auto& binder = Scene.AddChild("Rope").Add<AnimationEventsSkeletonBinder>();
    binder.Animations = {{figure, "ButterflyFliesOff"}};
    int errors = 0;
    const int listener =
        Log::Listen([&errors](const LogLine& line) { errors += line.Level == LogLevel::Error; });
    for (int index : {-1, 1}) {
        binder.PlaySkeletonAnimation(index);
        EXPECT_EQ(figure.Playing(0), nullptr);
    }
    Log::StopListening(listener);
    EXPECT_EQ(errors, 2);
    binder.PlaySkeletonAnimation(0);
    EXPECT_EQ(figure.Playing(0)->Name, "ButterflyFliesOff");
}

TEST_F(DecorTest, WhatHasComeToRestGoesWithItsTile) {
    const Held<CTile> tile = AddTile({0, 0});
    SceneObject& stone = Scene.AddChild("Stone");
    stone.SetActive(false);
    stone.SetPosition({0, 1.5f});
    stone.Add<BoxCollider>().SetSize({0.4f, 0.4f});
    auto& body = stone.Add<Rigidbody>();
    stone.Add<HeavyDecoration>().Body = body;
    stone.SetActive(true);
    const Ref<SceneObject> lying(stone);
    Run(2);
    EXPECT_TRUE(body.IsKinematic());
    SetStage(*tile, TileStageEnum::Digging);
    Run(0.04);
    EXPECT_FALSE(lying);
}

TEST_F(DecorTest, EyesShineOutOfTheDarkWhileLightFallsIntoThem) {
    Things.Bind<IFogManager>().To(Fog);
    SceneObject& eyes = Files.Load<Template>("objects/decor/Eyes")->Instantiate(Scene, Things);
    const SceneObject& pair = *eyes.Find("Pair");
    Property<Vector2> place;
    Property<float> radius{2};
    const LightSpotSource light(place, radius);
    for (auto [distance, doShine] : {std::pair(5.0f, false), {2.4f, true}, {2.5f, false}}) {
        place.Set({distance, 0});
        Fog.Lights.Next({&light});
        Run(0.4);
        EXPECT_EQ(pair.IsActive(), doShine) << distance;
    }
}

TEST_F(DecorTest, AWheelTurnsAsFastAsItsBodyGoes) {
    auto& body = Scene.AddChild("Cart").Add<Rigidbody>();
    body.SetSettings({.GravityScale = 0});
    auto& wheel = body.Object().AddChild("Wheel").Add<WheelVisuals>();
    wheel.Body = body;
    wheel.Radius = 0.5f;
    for (float velocity : {1.0f, -1.0f}) {
        body.SetVelocity({velocity, 0});
        const float before = wheel.Object().LocalRotation();
        Run(0.5);
        EXPECT_NEAR(wheel.Object().LocalRotation() - before, -velocity * 57.3f, 3);
    }
}

TEST_F(DecorTest, ALevelIsSmallIfBothItsSidesAre) {
    auto& check = Scene.AddChild("Dust").Add<LevelDimensionsCheck>();
    check.HasMinSize = true;
    for (auto [width, height, isShown] :
         {std::tuple(4.0f, 4.0f, false), {30.0f, 4.0f, true}, {5.0f, 5.0f, true}}) {
        check.CheckRect({0, 0, width, height});
        EXPECT_EQ(check.Object().IsActive(), isShown) << width << " x " << height;
    }
}

TEST_F(DecorTest, WhatLiesInALevelFallsWithItsGround) {
    const Held<CTile> lawn = AddTile({0, 0}), cellar = AddTile({0, -3});
    const auto item = std::make_shared<DecorationItem>();
    auto add = [&] {
        SceneObject& pot = Files.Load<Template>("objects/decor/Pot")->Instantiate(Scene, Things);
        auto& decoration = pot.Need<DecorationObject>();
        decoration.Configure(item, {.GridPosition = {0.1f, 0.5f}}, item);
        decoration.LinkToTiles([&](Vector2) -> CTile& { return *lawn; });
        return Ref<DecorationObject>(decoration);
    };
    const Ref<DecorationObject> played = add(), edited = add();
    played->StartSimulation();
    Run(1);
    EXPECT_EQ(played->Object().Position().XY(), Vector2(0.1f, 0.5f));

    SetStage(*lawn, TileStageEnum::Digging);
    Run(0.7);
    EXPECT_NEAR(played->Object().Position().Y, 0.5f, 0.05f);
    EXPECT_FALSE(edited);
    SetStage(*lawn, TileStageEnum::Digged);
    Run(3);
    ASSERT_TRUE(played);
    EXPECT_LT(played->Object().Position().Y, -2);
    EXPECT_TRUE(played->Object().Need<Rigidbody>().IsKinematic());
    EXPECT_EQ(played->Dump().GridPosition, Vector2(0.1f, 0.5f));
    SetStage(*cellar, TileStageEnum::Digging);
    Run(0.04);
    EXPECT_FALSE(played);
}
