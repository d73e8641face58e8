/*
 * Runs a small placeable object in a real scene loop and follows it from its record to its
 * removal. `Configure` takes the item and the record, after which the position, the cells and the
 * skin follow the object's properties, and `Dump` turns the current state back into a record.
 * Anything the object needs while it is configured, such as anchors or skins, is set up between
 * `Add()` and `Configure`.
 */
#include "engine/data/Describe.h"
#include "engine/scene/Loop.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/tiles/CTile.h"
#include "game/content/views/SwitchSkinViewTransformer.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

class Crate : public ComponentOf<Crate, ConfigurableSceneObjectOf<PlaceableItem>> {};

struct ConfigurableSceneObjectTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    std::shared_ptr<PlaceableItem> Item = std::make_shared<PlaceableItem>();
    Disposables Subscriptions;

    ConfigurableSceneObjectTest() { Item->ResourceId = "crate"; }
    Crate& Add() { return Game.GetWorld().Scene().AddChild("Crate").Add<Crate>(); }
    // Adds a crate that is already configured. Tests that must prepare the crate first use the
    // overload without a record.
    Crate& Add(const BasicObjectData& data) {
        Crate& crate = Add();
        crate.Configure(Item, data, Item);
        return crate;
    }
};

}  // namespace

TEST_F(ConfigurableSceneObjectTest, MovesWithItsGridPosition) {
    Crate& crate = Add({.GridPosition = {3, 4}});
    // `Placement::GridToWorld` sets z to -(x + y) / 1000.
    EXPECT_EQ(crate.Object().Position(), Vector3(3, 4, -0.007f));
    EXPECT_TRUE(crate.IsInCell({3, 4}));

    crate.GridPosition.Set({5.5f, 1});
    EXPECT_EQ(crate.Object().Position().XY(), Vector2(5.5f, 1));
    // 5.5 lies halfway between two columns, so the crate counts as being in both 5 and 6.
    EXPECT_TRUE(crate.IsInCell({6, 1}));
    EXPECT_TRUE(crate.IsInCell({5, 1})) << "it stands on the edge between them";
    EXPECT_FALSE(crate.IsInCell({3, 4}));
}

TEST_F(ConfigurableSceneObjectTest, DumpsItsCurrentState) {
    Item->Features.FlippableY = true;
    Crate& crate = Add({.Id = "7", .ItemId = "crate", .GridPosition = {3, 4}, .FlipX = true, .FlipY = true});
    crate.GridPosition.Set({5.5f, 1});
    // The dump uses the moved position plus the given offset: 5.5 + 2 = 7.5 and 1 - 1 = 0. `fx` is
    // false although the record says `FlipX`, because the item only allows flipping in y.
    EXPECT_EQ(ToJson(crate.Dump({2, -1})).ToText(),
              R"({"v":1,"i":"7","ii":"crate","si":0,"c":{"x":7.5,"y":0.0},"fx":false,"fy":true,"rot":0,)"
              R"("s":1.0,"p":null})");
}

TEST_F(ConfigurableSceneObjectTest, CanOnlyBeConfiguredOnce) {
    Crate& crate = Add({});
    // `Add` has already configured this crate, so a second call must throw.
    EXPECT_THROW(crate.Configure(Item, {}, Item), std::logic_error);
}

TEST_F(ConfigurableSceneObjectTest, DisappearsOneFrameAfterItsGround) {
    Held<CTile> ground = MakeHeld<CTile>(), hole = MakeHeld<CTile>();
    ground->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultDiggable});
    Crate& crate = Add();
    crate.Anchors = {{{{0, -1}, {1, -1}}}};
    crate.Configure(Item, {}, Item);
    // The crate has two anchor cells. Only (0, -1) has solid ground, and that is enough to keep it
    // through the two steps below.
    crate.LinkToTiles([&](Vector2 cell) -> CTile& { return cell == Vector2(0, -1) ? *ground : *hole; });
    // The crate is destroyed later in this test, so its end is checked through a `Ref`, which then
    // becomes false. Using `crate` itself would be invalid by then.
    Ref<Crate> reference = crate;
    Stream<Unit> destroyed = crate.OnDestroyAsObservable();
    Game.Step(0.02);
    Game.Step(0.02);
    ASSERT_TRUE(reference);

    ground->State.Set(ground->State.Value().WithStage(TileStageEnum::Digging));
    crate.RemoveFromScene();
    // Neither the digging nor the explicit removal destroys the object at once. That happens in
    // the next step.
    EXPECT_FALSE(crate.Object().IsBeingDestroyed());
    Game.Step(0.02);
    EXPECT_FALSE(reference);
    int emissions = 0;
    // This subscribes after the crate is gone. The stream still reports the destruction, exactly
    // once, so late subscribers don't miss it.
    destroyed.Subscribe([&] { ++emissions; }).AddTo(Subscriptions);
    EXPECT_EQ(emissions, 1);
}

TEST_F(ConfigurableSceneObjectTest, ShowsTheSkinOfItsRecord) {
    EXPECT_EQ(Add({}).SkinCount(), 1);
    Crate& crate = Add();
    SceneObject& red = crate.Object().AddChild("Red");
    SceneObject& blue = crate.Object().AddChild("Blue");
    crate.Object().Add<SwitchSkinViewTransformer>().Skins = {{0, {red}}, {1, {blue}}};
    crate.Configure(Item, {.SkinId = 1}, Item);
    EXPECT_EQ(crate.SkinCount(), 2);
    EXPECT_FALSE(red.IsActive());
    EXPECT_TRUE(blue.IsActive());
    // There is no skin 5, so the view falls back to red, the skin with the number 0.
    crate.Transformations.Set(crate.Transformations.Value().WithSkin(5));
    EXPECT_TRUE(red.IsActive());
    EXPECT_FALSE(blue.IsActive());
}
