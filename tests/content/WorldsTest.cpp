/*
 * Loads the worlds, stages, boosts, levels and maps from the real assets and checks that they fit
 * together. Worlds and stages must hold as many items as there are files in their folders, ids
 * must be unique, and maps may refer only to things that exist. The fixture supplies the offscreen
 * window and the wired scene that loading a world needs. Items are loaded before they are counted
 * or looked up.
 */
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/content/drawings/MapDrawing.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/content/items/boosts/BoostsDatabase.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"

#include <set>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// If two items share an id, only the first one can be found by it.
template <class Items>
void ExpectUniqueIds(const Items& items, const std::string& owner) {
    std::set<std::string> ids;
    for (const auto& item : items) {
        EXPECT_FALSE(item->ResourceId.empty()) << owner << " has an item without an id";
        // `insert` reports false in `second` if the id was there before, so the message names the
        // repeated id.
        EXPECT_TRUE(ids.insert(item->ResourceId).second) << owner << " has two of " << item->ResourceId;
    }
}

// An empty folder name means that the owner has no such items, so its database must be empty too.
std::size_t CountFiles(const Assets& assets, const std::string& folder) {
    return folder.empty() ? 0 : assets.List(folder, ".json").size();
}

struct WorldsTest : testing::Test {
    Assets Content{"assets"};
    Window Screen{Window::Kind::Offscreen, {}};
    // Loading a world adds object pools to the scene, and they need the scene's container.
    Container Services;
    Loop Game{Workers::Mode::Repeatable};

    WorldsTest() { WireAll(Game.GetWorld().Scene(), Services); }
};

}  // namespace

TEST_F(WorldsTest, WorldsAreComplete) {
    ExpectUniqueIds(WorldsDatabase::Instance()->All(), "WorldsDatabase");
    for (const auto& world : WorldsDatabase::Instance()->All()) {
        EXPECT_TRUE(world->Load(Game.GetWorld()).operator co_await().await_resume());
        const std::string& id = world->ResourceId;
        // The checks below rely on the order of this list: gateways, decorations, then mechanics.
        std::vector<const IPlaceableDatabase*> databases = world->GetAllDatabases();
        EXPECT_EQ(databases[0]->GetPlaceables().size(), CountFiles(Content, world->GatewaysLabel)) << id;
        EXPECT_EQ(databases[1]->GetPlaceables().size(), CountFiles(Content, world->DecorationsLabel)) << id;
        // Mechanics are listed in the world itself, so they are compared with that list instead of
        // a folder.
        EXPECT_EQ(databases[2]->GetPlaceables().size(), world->Mechanics.size()) << id;
        EXPECT_EQ(world->GetFrameDecorDatabase().All().size(),
                  CountFiles(Content, world->FrameDecorationsLabel));
        ExpectUniqueIds(world->Collections, id);
        // The pieces of all the world's collections go into one list, so that an id shared by two
        // collections is found as well.
        std::vector<std::shared_ptr<const CollectableItem>> pieces;
        for (const auto& collection : world->Collections)
            pieces.insert(pieces.end(), collection->Elements.begin(), collection->Elements.end());
        ExpectUniqueIds(pieces, id);
        // Items of different kinds mustn't share an id either.
        std::vector<std::shared_ptr<const PlaceableItem>> allItems;
        for (const IPlaceableDatabase* database : databases) {
            // Holding the result in a variable makes `begin` and `end` belong to the same
            // container.
            const auto placeables = database->GetPlaceables();
            allItems.insert(allItems.end(), placeables.begin(), placeables.end());
        }
        ExpectUniqueIds(allItems, id);

        for (TileTypeEnum type : EnumValues<TileTypeEnum>()) {
            EXPECT_TRUE(world->GetTile(type, 0)) << id << EnumText(type);
            EXPECT_TRUE(world->GetTilePlatform(type, 0)) << id << EnumText(type);
        }
        for (const WorldMechanics& entry : world->Mechanics) {
            // The cast gives null for other kinds of mechanics, and those pass without a check.
            auto* platform = dynamic_cast<const PathPlatformMechanicsItem*>(entry.Mechanics.get());
            EXPECT_TRUE(!platform || PathPlatformMechanicsItem::ValidateCurve(platform->RollBackCurve));
        }
    }
}

TEST_F(WorldsTest, StagesAndBoostsAreComplete) {
    ExpectUniqueIds(StagesDatabase::Instance()->All(), "StagesDatabase");
    for (const auto& stage : StagesDatabase::Instance()->All()) {
        EXPECT_TRUE(stage->Load().operator co_await().await_resume());
        // A database and its info share the same index.
        for (std::size_t i = 0; i < stage->DatabasesInfo.size(); ++i)
            EXPECT_EQ(stage->GetDatabases()[i].All().size(),
                      CountFiles(Content, stage->DatabasesInfo[i].Label));
    }
    ExpectUniqueIds(BoostsDatabase::Instance()->All(), "BoostsDatabase");
    for (BoostTypeEnum type : EnumValues<BoostTypeEnum>()) {
        auto boost = BoostsDatabase::Instance()->GetItem(type);
        // `Rocket` is only found in old saved games.
        EXPECT_EQ(boost != nullptr, type != BoostTypeEnum::Rocket) << EnumText(type);
        // A missing boost was dealt with by the check above. As `EXPECT_EQ` doesn't end the test,
        // null has to be let through here before `boost` is used.
        EXPECT_TRUE(!boost || boost->GetMaxLevel() >= 0) << EnumText(type);
    }
}

TEST_F(WorldsTest, MapsContainOnlyExistingItems) {
    // Holds the ids that the levels give themselves, not their file names, because the maps'
    // "level" parameters are compared with those.
    std::set<std::string> levels;
    for (const std::string& address : Content.List("levels", ".txt"))
        levels.insert(Content.Load<LevelData>(address)->Id());
    for (const std::string& address : Content.List("maps", ".txt")) {
        std::shared_ptr<MapData> map = Content.Load<MapData>(address);
        // Ends the test if the stage is missing, since the next lines use it.
        ASSERT_TRUE(map->Stage()) << address;
        map->Stage()->Load().operator co_await().await_resume();
        // Starts empty for each map, so two maps may use the same object id.
        std::set<std::string> ids;
        for (const BasicObjectData& object : map->Static.Objects) {
            EXPECT_TRUE(map->Stage()->GetPlaceable(object.ItemId)) << address << ": " << object.ItemId;
            EXPECT_TRUE(ids.insert(object.Id).second) << address << " has two of " << object.Id;
            const std::string* level = object.FindParameter("level");
            // Both parameters are optional. The message is built only on failure, and then `level`
            // can't be null.
            EXPECT_TRUE(!level || levels.contains(*level)) << address << ": " << *level;
            const std::string* ruin = object.FindParameter("ruinId");
            EXPECT_TRUE(!ruin || map->Stage()->GetRuinItem(*ruin)) << address << ": " << *ruin;
        }
    }
}
