/*
 * Checks the level files against the worlds and catalogs that they depend on. The first test loads
 * all worlds, then reads each level's drawing and compares its objects with what their items
 * allow. The second goes through the built-in catalogs and then makes sure that no level file is
 * left out of them.
 */
#include "engine/data/SafeFile.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"
#include "game/content/catalogs/BuiltInLevelCatalog.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/content/items/WorldsDatabase.h"

#include <map>
#include <set>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct LevelsTest : testing::Test {
    // Null if the world has no such item.
    static const PlaceableItem* Find(const WorldItem& world, const std::string& item) {
        // The kinds are tried in turn, and the first match wins. For mechanics, the placeable item
        // is their separate visual, so it takes a second lookup.
        if (auto found = world.GetGateway(item)) return found.get();
        if (auto found = world.GetDecor(item)) return found.get();
        if (auto found = world.GetCollectable(item)) return found.get();
        auto mechanics = world.GetMechanics(item);
        return mechanics ? world.GetMechanicsVis(*mechanics).get() : nullptr;
    }
    // Returns only the first fault found, or an empty text if the object is fine.
    static std::string FaultOf(const BasicObjectData& object, const PlaceableItem* item) {
        if (!item) return "the level's world has no \"" + object.ItemId + "\"";
        const PlaceableFeatures& features = item->Features;
        bool isWronglyFlipped =
            (object.FlipX && !features.FlippableX) || (object.FlipY && !features.FlippableY);
        if (isWronglyFlipped) return "\"" + object.ItemId + "\" can't be mirrored that way";
        if (object.Rotation != 0 && !features.EnableRotate)
            return "\"" + object.ItemId + "\" can't be turned";
        // A rotation of 270 leaves no remainder and passes, while 45 is a fault.
        if (object.Rotation % 90 != 0 && features.RotateType == RotateTypeEnum::Orthogonal)
            return "\"" + object.ItemId + "\" only turns by right angles";
        if (object.Scale != 1 && !features.EnableScale) return "\"" + object.ItemId + "\" has only one size";
        return {};
    }

    Assets Content{"assets"};
    Window Screen{Window::Kind::Offscreen, {}};
    // Loading a world adds object pools to the scene, and they need the scene's container.
    Container Services;
    // Declared after `Services`, so it is destroyed first and the container outlives the scene
    // that uses it.
    Loop Game{Workers::Mode::Repeatable};

    LevelsTest() { WireAll(Game.GetWorld().Scene(), Services); }
};

}  // namespace

TEST_F(LevelsTest, HaveUniqueIdsAndValidObjects) {
    std::map<std::string, std::string> pathById;
    // Worlds must be loaded before their items are looked up below. The result is taken without
    // waiting, which relies on `Load` having finished by the time it returns.
    for (const auto& world : WorldsDatabase::Instance()->All())
        EXPECT_TRUE(world->Load(Game.GetWorld()).operator co_await().await_resume());
    for (const std::string& address : Content.List("levels", ".txt")) {
        std::string path = Content.PathOf(address, ".txt");
        Drawings::LevelDrawing drawing = Drawings::ReadLevel(*SafeFile::Read(path));
        // If two levels shared an id, winning one would count for both.
        auto [other, isNew] = pathById.emplace(drawing.Level.Id(), path);
        EXPECT_TRUE(isNew) << path << " has the id of " << other->second;
        // Stops the whole test, as the world is dereferenced below.
        ASSERT_TRUE(drawing.Level.World()) << path;
        // Starts empty for each level: object ids need only be unique within their own level.
        std::set<std::string> objectIds;
        for (std::size_t i = 0; i < drawing.ObjectTextPositions.size(); ++i) {
            // Both lists share their indices: the text position at `i` belongs to the object at
            // `i`, so a fault can be reported where it stands in the file.
            const BasicObjectData& object = drawing.Level.Static.Objects[i];
            EXPECT_TRUE(objectIds.insert(object.Id).second)
                << path << ": " << drawing.ObjectTextPositions[i].ToString()
                << ": something else has this id";
            EXPECT_EQ(FaultOf(object, Find(*drawing.Level.World(), object.ItemId)), "")
                << path << ": " << drawing.ObjectTextPositions[i].ToString();
        }
    }
}

TEST_F(LevelsTest, AreInACatalogUnderTheirIds) {
    std::set<std::string> listedAddresses;
    for (const std::string& address : Content.List("catalogs", ".json")) {
        auto catalog =
            std::dynamic_pointer_cast<BuiltInLevelCatalog>(Content.Load<BuiltInLevelCatalogBase>(address));
        // Catalogs of other types are skipped, so levels listed only there don't count as listed.
        if (!catalog) continue;
        for (const LevelAssetEntry& entry : catalog->Levels) {
            listedAddresses.insert(entry.Asset.Address);
            std::shared_ptr<LevelData> level = entry.Asset.TryLoad();
            ASSERT_TRUE(level) << address;
            // The catalog keeps its own copy of the id, which has to agree with the one in the
            // level.
            EXPECT_EQ(level->Id(), entry.Id) << entry.Asset.Address;
            EXPECT_TRUE(level->World()) << entry.Asset.Address;
        }
    }
    // The opposite direction: the loop above starts from the catalogs, so it can't notice a level
    // file that none of them lists.
    for (const std::string& address : Content.List("levels", ".txt"))
        EXPECT_TRUE(listedAddresses.contains(address))
            << address << " is in no catalog, so nobody can play it";
}
