/*
 * Loads worlds and databases from small JSON files and checks how items are found, which fallbacks
 * apply and what happens when data is missing or broken. The fixture writes its files to a test
 * folder that `Content` reads from; a test may add or replace files before it loads them. Worlds
 * go through two steps: `MakeWorld` only reads the description, and `Load` then brings in the
 * items it refers to. The tests without the fixture build their data in memory.
 */
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Loop.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/ProductIconsDatabase.h"
#include "game/content/items/StageItem.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/content/items/boosts/BoostItems.h"
#include "game/content/items/boosts/BoostsDatabase.h"
#include "game/content/items/mechanics/EnemyMechanicsItems.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"
#include "tests/engine/data/TestFolder.h"

#include <climits>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Quarro;
using testing::ElementsAre;

namespace {

template <class Item>
std::shared_ptr<Item> MakeItem(std::string id) {
    auto item = std::make_shared<Item>();
    item->ResourceId = std::move(id);
    return item;
}

// Writes a small world to a test folder: two sets of tiles, a start and a door.
struct ItemsTest : testing::Test {
    // Declared before `Content`, which needs its path and is destroyed before the folder.
    TestFolder Folder;
    Assets Content{Folder / ""};
    Loop Game{Workers::Mode::Repeatable};

    // The door consists of two files, the mechanics and their looks, which only the world's
    // description brings together.
    ItemsTest() {
        Folder.Write("a.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"></svg>)");
        Folder.Write("b.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"></svg>)");
        Folder.Write("worlds/tiles/Soil.json", R"({"Tiles": ["a", "b"], "Platforms": ["a"]})");
        Folder.Write("worlds/tiles/Rock.json", R"({"Tiles": ["b"], "Platforms": ["b"], "Decals": ["a"]})");
        Folder.Write("items/gateways/Start.json",
                     R"({"type": "StartItem", "ResourceId": "start", "Height": 3})");
        Folder.Write("items/mechanics/Door.json", R"({"type": "DoorMechanicsItem", "ResourceId": "door"})");
        Folder.Write("items/visuals/Door.json", R"({"Category": "Doors"})");
    }

    // Soil and Rock are both listed under type 1, and Rock also under type 3. The order matters
    // for the tests of tiles below.
    std::shared_ptr<WorldItem> MakeWorld(const std::string& gateways = "items/gateways") {
        Folder.Write("worlds/World.json", R"({"ResourceId": "world", "GatewaysLabel": ")" + gateways + R"(",
            "Backgrounds": ["a", "b"],
            "Mechanics": [{"Mechanics": "items/mechanics/Door", "Asset": "items/visuals/Door"}],
            "TileGraphicsSets": [{"Type": 1, "Asset": "worlds/tiles/Soil"}, {"Type": 1, "Asset": "worlds/tiles/Rock"},
                                 {"Type": 3, "Asset": "worlds/tiles/Rock"}]})");
        return Content.Load<WorldItem>("worlds/World");
    }
    // `WorldItem::Load` never waits, so its result is available at once.
    bool Load(const WorldItem& world) {
        // Takes the result directly instead of waiting as a coroutine would. An exception thrown
        // while loading reaches the caller here, which the test of a failed world relies on.
        return world.Load(Game.GetWorld()).operator co_await().await_resume();
    }
};

}  // namespace

TEST_F(ItemsTest, LoadedWorldFindsItsItems) {
    std::shared_ptr<WorldItem> world = MakeWorld();
    EXPECT_FALSE(world->IsLoaded());
    EXPECT_TRUE(Load(*world));
    EXPECT_TRUE(world->IsLoaded());

    // The "type" in the JSON file decides which class is created.
    EXPECT_TRUE(dynamic_cast<const StartItem*>(world->GetGateway("start").get()));
    EXPECT_EQ(world->GetGateway("start")->Height, 3);
    // Each kind of item is looked up separately: "door" exists, but it isn't a gateway.
    EXPECT_FALSE(world->GetGateway("door"));
    std::shared_ptr<const MechanicsItem> door = world->GetMechanics("door");
    ASSERT_TRUE(door);
    // The file with the looks has no id of its own, so this one comes from the mechanics it is
    // paired with.
    EXPECT_EQ(world->GetMechanicsVis(*door)->ItemId(), "door");

    std::vector<std::string_view> databaseNames;
    for (const IPlaceableDatabase* database : world->GetAllDatabases())
        databaseNames.push_back(database->GetTranslation());
    EXPECT_THAT(databaseNames, ElementsAre("Gateways", "Decor", "Mechanics", "Collectables"));

    world->Unload();
    EXPECT_FALSE(world->GetGateway("start"));
}

TEST_F(ItemsTest, BackgroundsDontAffectGameplayRandomness) {
    std::shared_ptr<WorldItem> world = MakeWorld();
    Random::Gameplay().SetSeed(5);
    Load(*world);
    EXPECT_TRUE(world->GetBackground());
    // A generator with the same seed gives the same number, so neither loading nor choosing a
    // background has drawn from the gameplay generator.
    EXPECT_EQ(Random::Gameplay().Next(), Random(5).Next());
}

TEST_F(ItemsTest, TileTypesWithoutArtUseAFallback) {
    std::shared_ptr<WorldItem> world = MakeWorld();
    Load(*world);
    auto a = Content.Load<Sprite>("a"), b = Content.Load<Sprite>("b");

    // This world only has art for `DefaultDiggable` and `DefaultIndestructible`, so `CustomDestructible` has
    // no fallback either. The second argument chooses a sprite, modulo the number of sprites.
    EXPECT_EQ(world->GetTile(TileTypeEnum::DefaultDiggable, 0), a);
    EXPECT_EQ(world->GetTile(TileTypeEnum::Empty, 255), b);
    // Soil would give `a` here, as 4 % 2 = 0, so `b` must come from Rock, its only tile.
    EXPECT_EQ(world->GetTile(TileTypeEnum::UnmaskedIndestructible, 4), b);
    EXPECT_EQ(world->GetTileDecal(TileTypeEnum::DefaultIndestructible, 7), a);
    // Rock has a decal and is listed for this type as well, but Soil comes first and has none. The
    // sets of one type aren't merged.
    EXPECT_FALSE(world->GetTileDecal(TileTypeEnum::DefaultDiggable, 7));
    EXPECT_THROW(world->GetSetByType(TileTypeEnum::CustomDestructible), std::out_of_range);
    EXPECT_THROW(world->GetSetByType(TileTypeEnum(7)), std::out_of_range);
}

// A world that failed to load must not stay unusable until the game is restarted.
TEST_F(ItemsTest, FailedWorldCanBeLoadedAgain) {
    // Not valid JSON. It lies in a subfolder, which the label "items/gateways" covers too.
    Folder.Write("items/gateways/more/Exit.json", "{");
    std::shared_ptr<WorldItem> world = MakeWorld();
    EXPECT_THROW(Load(*world), std::exception);
    EXPECT_FALSE(world->IsLoaded());
    // The start's own file is fine, but a failed load must not leave some of the items behind.
    EXPECT_FALSE(world->GetGateway("start"));

    Folder.Write("items/gateways/more/Exit.json", R"({"type": "ExitItem", "ResourceId": "exit"})");
    // The same object is loaded again and must read the corrected file rather than repeat the
    // earlier failure.
    EXPECT_TRUE(Load(*world));
    EXPECT_TRUE(world->GetGateway("exit"));
}

TEST_F(ItemsTest, DatabasesFindTheirItems) {
    Folder.Write("stages/A.json", R"({"ResourceId": "a"})");
    Folder.Write("stages/B.json", R"({"ResourceId": "b"})");
    Folder.Write("Databases/StagesDatabase.json", R"({"Items": ["stages/A", "stages/B"]})");
    // The database file has to be written before this call, which reads it.
    std::shared_ptr<const StagesDatabase> stages = StagesDatabase::Instance();
    std::shared_ptr<const StageItem> a = stages->GetItem("a"), b = stages->GetItem("b");
    EXPECT_FALSE(stages->GetItem("c"));
    EXPECT_FALSE(stages->GetItem(""));
    EXPECT_EQ(stages->IndexOf("b"), 1);
    EXPECT_EQ(stages->IndexOf("c"), -1);
    EXPECT_EQ(stages->GetNext(*a), b);
    EXPECT_EQ(stages->GetPrevious(*b), a);
    // The list doesn't wrap around: the last item has no next one, and the first has no previous
    // one.
    EXPECT_FALSE(stages->GetNext(*b));
    EXPECT_FALSE(stages->GetPrevious(*a));
    // An item that isn't in the database has no neighbours, and asking for them isn't an error.
    EXPECT_FALSE(stages->GetNext(StageItem()));

    StagesDatabase databaseWithDuplicate;
    databaseWithDuplicate.Items = {a, a};
    // The repeated id is reported when an item is looked up, not when the list is assigned.
    EXPECT_THROW(databaseWithDuplicate.GetItem("a"), std::logic_error);
}

TEST_F(ItemsTest, MissingDatabaseIsEmptyAndLoggedOnce) {
    int errors = 0;
    // The listener refers to the local counter, so it must be removed before the test ends.
    int listener = Log::Listen([&](const LogLine& line) { errors += line.Level == LogLevel::Error; });
    // No file was written for this database. Each call of `Instance` still gives an empty one, but
    // only the first may log the error.
    EXPECT_TRUE(WorldsDatabase::Instance()->All().empty());
    EXPECT_FALSE(WorldsDatabase::Instance()->First());
    EXPECT_FALSE(WorldsDatabase::Instance()->GetItem("garden"));
    Log::StopListening(listener);
    EXPECT_EQ(errors, 1);
}

TEST(FrameDecorDatabase, FindsItemsByDirection) {
    FrameDecorDatabase decor;
    auto corner = MakeItem<FrameDecorItem>("corner"), right = MakeItem<FrameDecorItem>("right"),
         any = MakeItem<FrameDecorItem>("any");
    // A list of names is combined into one value, and a single name works without a list, as in
    // the next line.
    corner->DirectionLimit = FromJson<DirectionEnum>(Json::Parse(R"(["Left", "Up"])"));
    right->DirectionLimit = FromJson<DirectionEnum>(Json::Parse(R"("Right")"));
    for (const auto& item : {corner, right, any}) decor.Add(item);

    // One shared direction is enough for `corner`, and `any` has no limit, so it fits everywhere.
    EXPECT_THAT(decor.GetForDirection(DirectionEnum::Left), ElementsAre(corner, any));
    EXPECT_THAT(decor.GetForDirection(DirectionEnum::Left | DirectionEnum::Up), ElementsAre(corner, any));
    // `None` asks for no particular direction and so returns all items, in the order they were
    // added.
    EXPECT_THAT(decor.GetForDirection(DirectionEnum::None), ElementsAre(corner, right, any));
    // It is a new object, but its id is already taken, so it is refused.
    EXPECT_FALSE(decor.Add(MakeItem<FrameDecorItem>("any")));
}

TEST(BoostItem, HasSettingsForEachUpgradeLevel) {
    JetpackBoostItem jetpack;
    // With no levels at all, there is no nearest one to fall back on.
    EXPECT_THROW(jetpack.GetLevelSettings(0), std::out_of_range);
    jetpack.LevelSettings = FromJson<std::vector<JetpackSettings>>(
        Json::Parse(R"([{"Duration": 5}, {"Duration": 90, "HasMaxCount": false}])"));
    // The nearest level is used if the requested one doesn't exist.
    EXPECT_EQ(jetpack.GetLevelSettings(-1).Duration(), 5);
    EXPECT_EQ(jetpack.GetLevelSettings(7).Duration(), 90);
    // Unless set, a boost costs 40 gold, and the player can have one.
    EXPECT_EQ(jetpack.GetLevelSettings(0).MaxCount(), 1);
    // Without a maximum, the count is the largest `int`, so callers can compare it like any other.
    EXPECT_EQ(jetpack.GetLevelSettings(1).MaxCount(), INT_MAX);
    EXPECT_THAT(jetpack.GetLevelSettings(0).Price(), ElementsAre(CurrencyAmount::Gold(40)));
    // The 90 seconds are shown as minutes and seconds. There is no entry for the count, as this
    // level has no maximum.
    EXPECT_THAT(jetpack.GetLevelSettings(1).GetPreview(),
                ElementsAre(std::pair(std::string("boosts.common.duration"), std::string("01:30"))));
    EXPECT_THAT(DynamiteSettings().GetPreview(),
                ElementsAre(std::pair(std::string("boosts.common.maxcount"), std::string("1"))));
}

TEST(ProductIconsDatabase, ShowsBiggerPilesForLargerAmounts) {
    ProductIconsDatabase icons;
    // Each number is the largest amount its icon is used for: 500 still shows "some", and 501
    // shows "many". Amounts above the last number keep the last icon.
    icons.IconsData = {{CurrencyEnum::Gold, {{100, {"few"}}, {500, {"some"}}, {2000, {"many"}}}},
                       {CurrencyEnum::Key, {}}};
    for (auto [amount, icon] : {std::pair{50, "few"}, {500, "some"}, {501, "many"}, {10000, "many"}})
        EXPECT_EQ(icons.Get(CurrencyAmount::Gold(amount)).Address, icon);
    // A currency with an empty list and one that isn't listed at all both give an empty result.
    EXPECT_TRUE(icons.Get({CurrencyEnum::Key, 1}).IsEmpty());
    EXPECT_TRUE(icons.Get(CurrencyAmount::Crystal(1)).IsEmpty());
}

TEST(MapGraphicsSet, ChoosesArtByCellState) {
    MapGraphicsSet::TilesData tiles;
    MapGraphicsSet::FramesData frames;
    // The sprite has no art, as only its pointer is compared.
    frames.BlockedFrame = std::make_shared<Sprite>(std::shared_ptr<const ArtFile>());
    EXPECT_EQ(tiles.GetByTileState(MapTileStateEnum::LockedByInteractive), &tiles.UnlockableTile);
    // A blocked cell uses the opened tile, while one locked by an interactive uses the unlockable
    // tile.
    EXPECT_EQ(tiles.GetByTileState(MapTileStateEnum::Blocked), &tiles.OpenedTile);
    // A value without a tile gives null, so callers have to check the result.
    EXPECT_EQ(tiles.GetByTileState(MapTileStateEnum(8)), nullptr);
    EXPECT_EQ(frames.GetByTileState(MapTileStateEnum::LockedByInteractive), frames.BlockedFrame);
    // `BlockedFrame` is the only frame set here, and despite its name a blocked cell doesn't get
    // it.
    EXPECT_FALSE(frames.GetByTileState(MapTileStateEnum::Blocked));
}
