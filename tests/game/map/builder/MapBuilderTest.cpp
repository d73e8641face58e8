#include "game/content/records/MapData.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/objects/MapPortalObject.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

TEST_F(GameOnMap, ObjectsThatCannotBeCreatedStayInTheMapsRecord) {
    auto& map = Services().Get<MapBuilderModel>();
    // The stage has no map object called "drum".
    map.AddObject.Execute({.ItemId = "drum", .GridPosition = {3, 4}});
    std::shared_ptr<const MapData> record;
    const Subscription subscription =
        map.Dump.Execute().Subscribe([&](const std::shared_ptr<const MapData>& dump) { record = dump; });
    const auto drum = std::ranges::find(record->Static.Objects, "drum", &BasicObjectData::ItemId);
    ASSERT_NE(drum, record->Static.Objects.end());
    EXPECT_EQ(drum->GridPosition, Vector2(3, 4));
}

// A map's author may forget to choose a burrow's level. The map has 12 burrows, so the new one is number 13.
TEST_F(GameOnMap, BurrowsWithoutALevelDoNotBlockTheWay) {
    Services().Get<MapBuilderModel>().AddObject.Execute({.ItemId = "level", .GridPosition = {0, 2}});
    RunUntil("Level 13 done");
}

// The player must see the portal grow, although its cell counts as completed as soon as land reaches it.
TEST_F(GameOnMap, PortalGrowsVisibly) {
    RunUntil("map stage1 ready");
    auto& map = Services().Get<MapBuilderModel>();
    const MapPortalObject& portal = *map.Portal().Value();
    Ask("win 1");
    auto isDone = [&] { return IsCompleted(map.GetTile(portal.Cell())->State.Value()); };
    for (int frame = 0; frame < 200 && !isDone(); ++frame) Game.GetLoop().Step(0.02);
    ASSERT_TRUE(isDone());
    EXPECT_LT(portal.Object().LocalScale().X, 0.1f);
    for (int frame = 0; frame < 50; ++frame) Game.GetLoop().Step(0.02);
    EXPECT_EQ(portal.Object().LocalScale().X, 1);
}
