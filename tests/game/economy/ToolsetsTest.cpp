/*
 * Checks the boosts and collections toolsets as the running game provides them. The boost test
 * takes two boost types from locked to used up, with a controller that counts its calls. The
 * collection tests follow a piece from being collected to being revealed, and watch the reminder
 * count and the badge on the home button change with it.
 */
#include "game/content/items/WorldsDatabase.h"
#include "game/economy/LevelRewardContainer.h"
#include "game/economy/inventory/BoostController.h"
#include "game/home/MainMenuReminder.h"
#include "tests/game/economy/TestEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Counts the calls of the two hooks, so that a test can tell whether the toolset really activated
// a boost and how often its clean-up ran.
struct Boost : BoostController<BoostItem> {
    using BoostController::BoostController;
    void ActivateInternal() override { ++ActivateCount; }
    void DisposeInternal() override { ++DisposeCount; }
    int ActivateCount = 0;
    int DisposeCount = 0;
};

struct ToolsetsTest : testing::Test {
    TestEconomy Economy;
    // These references come from the run that `Economy` has started, so a test that restarts the
    // game must fetch the toolsets again.
    IBoostsToolset& Boosts = **Economy.Services().Get<IBoostsToolsetProvider>().GetToolsetAsync().TryGet();
    ICollectionsToolset& Collections =
        **Economy.Services().Get<ICollectionsToolsetProvider>().GetToolsetAsync().TryGet();

    // Returns the boost whether or not it could be used; `ActivateCount` tells which. The caller
    // must keep the result for as long as the boost is active.
    std::unique_ptr<Boost> UseNewBoost(BoostTypeEnum type) {
        auto boost = std::make_unique<Boost>(nullptr, 0, Player, Context);
        Boosts.UseBoost(type, *boost);
        return boost;
    }
    // Stand-ins for objects that `Boost` must refer to, but never accesses.
    char Dummy = 0;
    PlayerModel& Player = reinterpret_cast<PlayerModel&>(Dummy);
    BoostContextModel& Context = reinterpret_cast<BoostContextModel&>(Dummy);
};

}  // namespace

TEST_F(ToolsetsTest, UnlocksUpgradesAndUsesBoosts) {
    for (BoostTypeEnum type : {BoostTypeEnum::Jetpack, BoostTypeEnum::Dynamite}) {
        // Restoring a boost that is still locked must give the player nothing to use.
        Boosts.RestoreBoost(type);
        EXPECT_FALSE(Boosts.CanUseBoost(type));
        EXPECT_FALSE(Boosts.UpgradeBoost(type));
        EXPECT_TRUE(Boosts.UnlockBoost(type));
        EXPECT_FALSE(Boosts.UnlockBoost(type));
        EXPECT_TRUE(Boosts.UpgradeBoost(type));
        Boosts.RestoreBoost(type);
        Boosts.RestoreBoost(type);
        EXPECT_EQ(Boosts.ObserveBoost(type).Value().Count(), 2);
    }
    // Two were restored and one is used here, so another dynamite is available even while this one
    // is still held.
    auto dynamite = UseNewBoost(BoostTypeEnum::Dynamite);
    EXPECT_TRUE(Boosts.CanUseBoost(BoostTypeEnum::Dynamite));

    auto jetpack = UseNewBoost(BoostTypeEnum::Jetpack);
    EXPECT_EQ(jetpack->ActivateCount, 1);
    EXPECT_EQ(UseNewBoost(BoostTypeEnum::Jetpack)->ActivateCount, 0) << "only one can be active";
    // The count went from 2 to 1 with the first jetpack. The refused second one must not cost
    // anything.
    EXPECT_EQ(Boosts.ObserveBoost(BoostTypeEnum::Jetpack).Value().Count(), 1);
    // The second call must be harmless: the clean-up hook runs once per boost. Disposing also
    // frees the place of the active jetpack, so the remaining one can be used.
    jetpack->Dispose();
    jetpack->Dispose();
    EXPECT_EQ(jetpack->DisposeCount, 1);
    EXPECT_TRUE(Boosts.CanUseBoost(BoostTypeEnum::Jetpack));
    Boosts.ResetBoosts();
    EXPECT_FALSE(Boosts.CanUseBoost(BoostTypeEnum::Jetpack));
}

TEST_F(ToolsetsTest, RemindsOfPiecesThatAreStillCovered) {
    std::shared_ptr<const WorldItem> world = WorldsDatabase::Instance()->First();
    // The items are pointers, so the projection dereferences them before the check. The result is
    // used without a test for the end, so the first world must have such a collection.
    auto collection = *std::ranges::find_if(world->GetCollections().All(), &CollectionItem::CanBeAssembled,
                                            [](const auto& item) -> const CollectionItem& { return *item; });
    const std::string& itemId = collection->Elements.front()->ResourceId;
    // The button that leads home has a badge while there are pieces to uncover.
    SceneObject& homeButton = Economy.GetWorld().Scene().AddChild("Home");
    const auto& badge = homeButton.Add<UiImage>();
    // Stays at zero, so that only the collections can switch the badge on.
    AchievementsUiModel achievements{Property<int>(0).AsReadOnly()};
    AchievementsUiPromise loaded;
    loaded.Set(&achievements);
    homeButton.Add<MainMenuReminder>().Construct(Economy.Services().Get<ICollectionsToolsetProvider>(),
                                                 loaded);
    EXPECT_EQ(Collections.ReminderCount().Value(), 0);
    EXPECT_FALSE(badge.IsEnabled());

    Collections.AddReward(*world, {.ObjectsCollected = {{"here", collection->Elements.front()}}});
    EXPECT_TRUE(Collections.IsItemCollected(itemId));
    EXPECT_TRUE(Collections.IsObjectCollected(*world, "here"));
    // The same key in another world doesn't count as collected.
    EXPECT_FALSE(Collections.IsObjectCollected(WorldItem(), "here"));
    EXPECT_EQ(Collections.GetCollectedObjects(*world).at("here"), itemId);
    // One piece is collected but not yet revealed, which makes one reminder.
    EXPECT_EQ(Collections.ReminderCount().Value(), 1);
    EXPECT_TRUE(badge.IsEnabled());

    Collections.SetCollectionSlotRevealed(*collection, itemId, true);
    EXPECT_TRUE(Collections.ObserveCollectionData(*collection).Value().IsRevealed(itemId));
    EXPECT_EQ(Collections.ReminderCount().Value(), 0);
    EXPECT_FALSE(badge.IsEnabled());
}

// A collection that belongs to no world can be observed and changed too. Observing it doesn't add it to the
// inventory.
TEST_F(ToolsetsTest, AcceptsCollectionsOutsideAllWorlds) {
    CollectionItem collection;
    collection.ResourceId = "other";
    EXPECT_EQ(Collections.ObserveCollectionData(collection).Value().State(), CollectionState::NotComplete);
    EXPECT_FALSE(Economy.Inventory().Collections.contains("other"));
    // The collection lists no elements, yet revealing a slot by name is enough to change its
    // state.
    Collections.SetCollectionSlotRevealed(collection, "piece", true);
    EXPECT_EQ(Collections.ObserveCollectionData(collection).Value().State(), CollectionState::Revealed);
}
