/*
 * Tests decorations in a running scene, many of them built from the game's own templates:
 * backgrounds that follow the camera, things that react to movement or light, and objects that
 * stand on or hang from tiles. The tile tests share a pattern. `AddTile` makes a tile whose
 * collider follows its stage, `PlaceDecoration` links a decoration to it, and `SetStage` then digs
 * the tile away while the test watches the decoration fall, rest or disappear. Lights are observed
 * through `FakeFog`, which is bound in `Services` before the template that uses it is
 * instantiated.
 */
#include "engine/animation/ParticleSystem.h"
#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Copies.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/app/CamerasModel.h"
#include "game/audio/AudioDirector.h"
#include "game/content/objects/DecorationObject.h"
#include "game/level/bodies/CPhysicsBody.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/decor/AnimationEventsSkeletonBinder.h"
#include "game/level/decor/GrowsWithView.h"
#include "game/level/decor/HeavyDecoration.h"
#include "game/level/decor/LevelDimensionsCheck.h"
#include "game/level/decor/ParallaxedObject.h"
#include "game/level/decor/PushableDecoration.h"
#include "game/level/decor/WheelVisuals.h"
#include "game/level/fog/IFogManager.h"
#include "game/level/play/gateways/StartObject.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Connects a test with the code for lights in both directions: `LatestLight` shows the light that
// was registered last, and `Lights` lets the test send a list of lights to whoever listens. The
// pointer isn't owned, so it is valid only as long as its light exists.
struct FakeFog : IFogManager {
    Subscription Register(const LightSpotSource& light) override {
        LatestLight = &light;
        return {};
    }
    Stream<std::vector<const LightSpotSource*>> LightsUpdated() const override { return Lights; }
    Subject<std::vector<const LightSpotSource*>> Lights;
    const LightSpotSource* LatestLight = nullptr;
};

// Members are destroyed from the bottom up, so `Owner` releases the tiles and platforms while the
// scene still exists, and `Fog` and `Content` outlive the game that uses them.
struct DecorTest : testing::Test {
    FakeFog Fog;
    Assets Content{"assets"};
    App Game;
    Container Services;
    Disposables Owner;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();

    // Adds a tile that supports objects until it is gone.
    Held<CTile> AddTile(Vector2Int cell) {
        SceneObject& object = Scene.AddChild("Tile");
        object.SetPosition(static_cast<Vector2>(cell));
        object.SetLayer(LayerNames::Find("World"));
        auto& collider = object.Add<BoxCollider>();
        CPlatform::GetOrCreate(object)->AddTo(Owner);
        Held<CTile> tile = CTile::GetOrCreate(object);
        // `Owner` keeps the tile for the whole test, so a caller may drop the returned handle.
        tile->AddTo(Owner);
        tile->State
            .Subscribe([&collider](const TileState& state) {
                // At Digging a tile still carries objects. It loses its collider at Digged.
                collider.SetEnabled(state.Stage < TileStageEnum::Digged);
            })
            .AddTo(Owner);
        // Set after subscribing, so that the collider follows this first state too.
        tile->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultDiggable, cell});
        return tile;
    }
    static void SetStage(CTile& tile, TileStageEnum stage) {
        // Keeps the tile's type and cell.
        tile.State.Set(tile.State.Value().WithStage(stage));
    }
    // Places a decoration as a level would, attached to this tile.
    Ref<DecorationObject> PlaceDecoration(const char* name, Vector2 position, CTile& tile) {
        const auto item = std::make_shared<DecorationItem>();
        SceneObject& object = Content.Load<Template>(name)->Instantiate(Scene, Services);
        auto& decoration = object.Need<DecorationObject>();
        decoration.Configure(item, {.GridPosition = position}, item);
        // Leads to the same tile for each position the decoration asks about.
        decoration.LinkToTiles([&](Vector2) -> CTile& { return tile; });
        return decoration;
    }
    // Frames last slightly longer than a fixed step, so that each frame runs at least one.
    void Run(double seconds) {
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

TEST_F(DecorTest, ParallaxContinuesAfterOtherCodeMovesTheObject) {
    SceneObject& hills = Scene.AddChild("Hills");
    Property<Vector2> camera;
    auto& parallax = hills.Add<ParallaxedObjectCore>();
    parallax.Direction = ParallaxDirectionEnum::Horizontal;
    parallax.ConfigureCore(camera);
    Run(0.04);
    // Backgrounds move 0.6 times as far as the camera.
    camera.Set({10, 5});
    // No frame runs in between: the hills move as soon as the camera property changes, and only
    // horizontally.
    EXPECT_EQ(hills.Position().XY(), Vector2(6, 0));
    // After other code has moved the hills, they follow the camera from their new position.
    hills.SetPosition({8, 1});
    // The parallax is now measured from the new position, so the hills go to 8 + 0.6 * (9 - 8) =
    // 8.6.
    camera.Set({9, 5});
    EXPECT_NEAR(hills.Position().X, 8.6f, 1e-4f);
    EXPECT_EQ(hills.Position().Y, 1);
}

TEST_F(DecorTest, DistantBackgroundAlwaysFillsTheView) {
    CamerasModel cameras;
    auto& camera = Scene.AddChild("Camera").Add<Camera>();
    cameras.World.Set(camera);
    SceneObject& object = Scene.AddChild("Cave");
    // Stays inactive until its height is set and its services are wired, so that it becomes active
    // with both.
    object.SetActive(false);
    auto& cave = object.Add<GrowsWithView>();
    cave.Height = 8;
    Services.Bind<CamerasModel>().To(cameras);
    WireAll(object, Services);
    object.SetActive(true);
    // Half heights of 3, 6 and 4 make views that are 6, 12 and 8 high. The cave is 8 high, so it
    // keeps its size for the first, grows to 12 / 8 = 1.5 for the second, and shrinks back for the
    // third.
    for (const Vector2 halfHeightAndScale : {Vector2(3, 1), Vector2(6, 1.5f), Vector2(4, 1)}) {
        camera.OrthographicSize = halfHeightAndScale.X;
        Run(0.04);
        EXPECT_EQ(object.LocalScale().X, halfHeightAndScale.Y) << halfHeightAndScale.X;
    }
}

TEST_F(DecorTest, ParallaxSurvivesMovingTheParent) {
    SceneObject& garden = Scene.AddChild("Garden");
    SceneObject& sky = garden.AddChild("Sky");
    Property<Vector2> camera(Vector2(10, 5));
    auto& parallax = sky.Add<ParallaxedObjectCore>();
    // Backgrounds move `0.6 * Power` times as far as the camera, so this sky moves exactly as far.
    parallax.Power = 1 / 0.6f;
    parallax.ConfigureCore(camera);
    Run(0.04);
    // This moves the sky in the world as well. The next change of the camera has to make up for
    // it.
    garden.SetPosition({7, 3});
    // Several small steps would reveal an error that grows with each update.
    for (float x : {10.1f, 10.2f, 10.3f}) {
        camera.Set({x, 5});
        EXPECT_NEAR(sky.Position().X, x, 1e-4f);
        EXPECT_NEAR(sky.Position().Y, 5, 1e-4f);
    }
}

TEST_F(DecorTest, PlantsSwingInTheRunnersDirection) {
    SceneObject& plant = Content.Load<Template>("objects/decor/Tuft")->Instantiate(Scene, Services);
    SceneObject& runner = Scene.AddChild("Runner");
    runner.Add<BoxCollider>().SetSize({0.4f, 0.4f});
    auto& body = runner.Add<Rigidbody>();
    body.SetSettings({.GravityScale = 0});
    auto contract = CPhysicsBody::GetOrCreate(runner);
    contract->AddTo(Owner);
    for (float velocity : {3.0f, -3.0f}) {
        // The runner starts one cell before the plant, at -1 for a velocity of 3 and at 1 for -3.
        // In 0.4 s it covers 1.2 cells, so it passes the plant.
        runner.SetPosition({velocity / -3, 0.1f});
        body.SetVelocity({velocity, 0});
        // The runner has no component that measures its velocity, so the test sets the measured
        // value itself.
        contract->MeasuredVelocityAbsolute.Set({velocity, 0});
        Run(0.4);
        EXPECT_EQ(plant.Need<Animator>().State().Name(), velocity > 0 ? "Right" : "Left");
        Run(1.6);
        EXPECT_EQ(plant.Need<Animator>().State().Name(), "Rests");
    }
}

TEST_F(DecorTest, ClipEventsStartClipsOfOtherFigures) {
    SceneObject& butterfly =
        Content.Load<Template>("objects/gateways/Butterfly")->Instantiate(Scene, Services);
    auto& figure = butterfly.Need<Figure>();
    auto& binder = Scene.AddChild("Rope").Add<AnimationEventsSkeletonBinder>();
    binder.Animations = {{figure, "ButterflyFliesOff"}};
    int errors = 0;
    const int listener =
        Log::Listen([&errors](const LogLine& line) { errors += line.Level == LogLevel::Error; });
    // The list has one entry, so both indices lie just outside it. Each logs one error and starts
    // no clip.
    for (int index : {-1, 1}) {
        binder.PlaySkeletonAnimation(index);
        EXPECT_EQ(figure.CurrentClip(0), nullptr);
    }
    // The listener refers to the local `errors`, so it has to be removed before the test returns.
    Log::StopListening(listener);
    EXPECT_EQ(errors, 2);
    binder.PlaySkeletonAnimation(0);
    EXPECT_EQ(figure.CurrentClip(0)->Name, "ButterflyFliesOff");
}

TEST_F(DecorTest, RestingDecorationsDisappearWithTheirTile) {
    const Held<CTile> tile = AddTile({0, 0});
    SceneObject& stone = Scene.AddChild("Stone");
    // Inactive until `Body` is assigned below.
    stone.SetActive(false);
    stone.SetPosition({0, 1.5f});
    stone.Add<BoxCollider>().SetSize({0.4f, 0.4f});
    auto& body = stone.Add<Rigidbody>();
    stone.Add<HeavyDecoration>().Body = body;
    stone.SetActive(true);
    // Turns false once the stone is destroyed, when the plain reference can no longer be used.
    const Ref<SceneObject> reference(stone);
    Run(2);
    EXPECT_TRUE(body.IsKinematic());
    // The tile's collider is still enabled at this stage, so the stone disappears because of the
    // stage and not because it fell.
    SetStage(*tile, TileStageEnum::Digging);
    Run(0.04);
    EXPECT_FALSE(reference);
}

TEST_F(DecorTest, EyesShineOnlyNearLight) {
    Services.Bind<IFogManager>().To(Fog);
    SceneObject& eyes = Content.Load<Template>("objects/decor/Eyes")->Instantiate(Scene, Services);
    const SceneObject& pairOfEyes = *eyes.Find("Pair");
    // The light reads both properties, so it moves when `position` is set. Sending the list again
    // then tells the eyes.
    Property<Vector2> position;
    Property<float> radius{2};
    const LightSpotSource light(position, radius);
    // Eyes shine up to half a cell beyond the light's radius.
    for (auto [distance, isShown] : {std::pair(5.0f, false), {2.4f, true}, {2.5f, false}}) {
        // The limit of 2 + 0.5 = 2.5 is exclusive: at exactly 2.5 the eyes are dark.
        position.Set({distance, 0});
        Fog.Lights.Next({&light});
        Run(0.4);
        EXPECT_EQ(pairOfEyes.IsActive(), isShown) << distance;
    }
}

TEST_F(DecorTest, WheelsTurnAsFastAsTheirBodyMoves) {
    auto& body = Scene.AddChild("Cart").Add<Rigidbody>();
    body.SetSettings({.GravityScale = 0});
    auto& wheel = body.Object().AddChild("Wheel").Add<WheelVisuals>();
    wheel.Body = body;
    wheel.Radius = 0.5f;
    for (float velocity : {1.0f, -1.0f}) {
        body.SetVelocity({velocity, 0});
        const float previousRotation = wheel.Object().LocalRotation();
        // Moving right turns the wheel clockwise, which is a negative angle. A frame turns it by
        // about 2.3 degrees, so the tolerance of 3 allows for an error of one frame.
        Run(0.5);
        // The wheel rolls as far as its radius, so it turns by one radian.
        EXPECT_NEAR(wheel.Object().LocalRotation() - previousRotation, -velocity * 57.3f, 3);
    }
}

TEST_F(DecorTest, LevelsAreTooSmallOnlyIfBothSidesAre) {
    auto& check = Scene.AddChild("Dust").Add<LevelDimensionsCheck>();
    check.HasMinSize = true;
    for (auto [width, height, isShown] :
         {std::tuple(4.0f, 4.0f, false), {30.0f, 4.0f, true}, {5.0f, 5.0f, true}}) {
        // Called directly, so it can show the object again after the first case has hidden it. A
        // side of 4 is accepted if the other one is long enough, as in 30 x 4.
        check.CheckRect({0, 0, width, height});
        EXPECT_EQ(check.Object().IsActive(), isShown) << width << " x " << height;
    }
}

TEST_F(DecorTest, LooseDecorationsFallWithTheirGround) {
    const Held<CTile> lawn = AddTile({0, 0}), cellar = AddTile({0, -3});
    const char* potTemplate = "objects/decor/Pot";
    const Ref<DecorationObject> playedPot = PlaceDecoration(potTemplate, {0.1f, 0.5f}, *lawn),
                                editedPot = PlaceDecoration(potTemplate, {0.1f, 0.5f}, *lawn);
    // Both pots stand in the same place on the same tile. Only this one is simulated, so the other
    // behaves as in an editor.
    playedPot->StartSimulation();
    int sounds = 0;
    Subscription soundSubscription = playedPot->Object().Need<AudioDirector>().Model().Event.Subscribe(
        [&](AudioEventEnum event) { sounds += event == AudioEventEnum::GroundImpact; });
    Run(1);
    // The positions must be equal, so starting the simulation mustn't let the pot settle or drift.
    EXPECT_EQ(playedPot->Object().Position().XY(), Vector2(0.1f, 0.5f));

    SetStage(*lawn, TileStageEnum::Digging);
    Run(0.7);
    EXPECT_NEAR(playedPot->Object().Position().Y, 0.5f, 0.05f);
    // In an editor, decorations disappear with their ground instead of falling.
    EXPECT_FALSE(editedPot);
    EXPECT_EQ(sounds, 0);
    // Removes the collider under the pot, which falls to the cellar, whose top is at -2.5.
    SetStage(*lawn, TileStageEnum::Digged);
    Run(3);
    EXPECT_GT(sounds, 0);
    ASSERT_TRUE(playedPot);
    EXPECT_LT(playedPot->Object().Position().Y, -2);
    EXPECT_TRUE(playedPot->Object().Need<Rigidbody>().IsKinematic());
    // A dump gives the place where the level put the pot, not the one it has fallen to.
    EXPECT_EQ(playedPot->Dump().GridPosition, Vector2(0.1f, 0.5f));
    // The pot now depends on the tile on which it came to rest, although it was linked to the
    // lawn.
    SetStage(*cellar, TileStageEnum::Digging);
    Run(0.04);
    EXPECT_FALSE(playedPot);
}

TEST_F(DecorTest, ALampFallsWithItsCeilingAndGoesOut) {
    Services.Bind<IFogManager>().To(Fog);
    const Held<CTile> ceiling = AddTile({0, 4}), floor = AddTile({0, 0});
    const Ref<DecorationObject> lamp = PlaceDecoration("objects/decor/Lamp", {0, 3.5f}, *ceiling);
    lamp->StartSimulation();
    Run(0.5);
    EXPECT_GT(Fog.LatestLight->Radius(), 4);
    // Unlike the pot, the lamp falls as soon as its tile is being dug. In 0.4 s it falls about 0.8
    // cells at most, and it still shines on the way.
    SetStage(*ceiling, TileStageEnum::Digging);
    Run(0.4);
    EXPECT_LT(lamp->Object().Position().Y, 3.2f);
    EXPECT_GT(Fog.LatestLight->Radius(), 4);
    Run(2.5);
    // The lamp is deactivated rather than destroyed, so the reference and `LatestLight` can still
    // be used.
    EXPECT_FALSE(lamp->Object().IsActive());
    EXPECT_LT(Fog.LatestLight->Radius(), 0.5f);
}

TEST_F(DecorTest, AnExplosionLightsTheDarkForAMoment) {
    Services.Bind<IFogManager>().To(Fog);
    SceneObject& blast = Content.Load<Template>("effects/Blast")->Instantiate(Scene, Services);
    Run(0.1);
    // The light is registered from the start, but stays dark until the glow's particles play.
    EXPECT_EQ(Fog.LatestLight->Radius(), 0);
    blast.Find("Glow")->Need<ParticleSystem>().Play();
    Run(0.1);
    EXPECT_GT(Fog.LatestLight->Radius(), 4);
    // The light fades from over 4 after 0.1 s to under 3 after 0.5 s, and is exactly 0 after 1 s.
    Run(0.4);
    EXPECT_LT(Fog.LatestLight->Radius(), 3);
    Run(0.5);
    EXPECT_EQ(Fog.LatestLight->Radius(), 0);
}

// A stone mustn't come to rest on another one, which may disappear first.
TEST_F(DecorTest, StonesOfAHeapBumpIntoEachOtherOnlyWhileTheyFall) {
    const Held<CTile> lawn = AddTile({0, 0});
    // Three tiles catch the stones, even those that are pushed to either side.
    for (int x : {-1, 0, 1}) AddTile({x, -3});
    const Ref<DecorationObject> heap = PlaceDecoration("objects/decor/Rubble", {0, 0.5f}, *lawn);
    heap->StartSimulation();
    SetStage(*lawn, TileStageEnum::Digged);
    const char* stones[] = {"Left", "Right", "Top"};
    // The tiles below are 3 cells lower, which takes a stone about 0.8 s, so after 0.5 s the
    // stones are still falling.
    Run(0.5);
    for (const char* stone : stones)
        EXPECT_EQ(heap->Object().Find(stone)->Layer(), LayerNames::Find("Default")) << stone;
    Run(2);
    for (const char* stone : stones)
        EXPECT_EQ(heap->Object().Find(stone)->Layer(), LayerNames::Find("NonInteractive")) << stone;
}

// The start's template has its sign on the left. If there is no ground there, the sign moves to the right.
TEST_F(DecorTest, StartSignStandsOnTheGroundAndFallsWithIt) {
    const Held<CTile> hole = AddTile({-1, -1}), lawn = AddTile({1, -1});
    // The hole has to exist before the tiles are linked, since the side of the sign depends on it.
    SetStage(*hole, TileStageEnum::Digged);
    const auto item = std::make_shared<StartItem>();
    auto& start =
        Content.Load<Template>("objects/gateways/Start")->Instantiate(Scene, Services).Need<StartObject>();
    start.Configure(item, {}, item);
    start.LinkToTiles([&](Vector2 position) -> CTile& { return position.X < 0 ? *hole : *lawn; });
    start.StartSimulation();
    Run(0.5);
    const SceneObject& sign = start.Sign->Object();
    EXPECT_GT(sign.Position().X, 0.5f);
    // The lawn is centred at -1, so its top is at -0.5.
    EXPECT_NEAR(sign.Position().Y, -0.5f, 0.01f);
    // There is no tile below, so in 0.5 s the sign falls freely by about 1.2 cells, well past -1.
    SetStage(*lawn, TileStageEnum::Digged);
    Run(0.5);
    EXPECT_LT(sign.Position().Y, -1);
}
