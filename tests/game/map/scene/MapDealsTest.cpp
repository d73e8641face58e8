#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/catalogs/BuiltInLevelCatalog.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/RuinItem.h"
#include "game/content/items/StageItem.h"
#include "game/content/items/StagesDatabase.h"
#include "game/map/MapAppInstaller.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/scene/MapDeals.h"
#include "game/map/scene/RuinDigs.h"
#include "game/map/ui/MapUiModel.h"
#include "tests/engine/data/FullDisk.h"
#include "tests/game/economy/TestEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;
using Scenes::Model::CrossSceneDataHolder;
using enum CurrencyEnum;

namespace {

class ProductionCatalogProvider : public IReadonlyCatalogProvider {
public:
    ReadOnlyProperty<CatalogPointer> Local() const override { return _none; }
    ReadOnlyProperty<CatalogPointer> Tutorial() const override { return _none; }
    ReadOnlyProperty<CatalogPointer> Production() const override { return _production; }

private:
    Property<CatalogPointer> _none;
    Property<CatalogPointer> _production{
        Assets::Current().Load<BuiltInLevelCatalogBase>("catalogs/Production")};
};

struct MapDealsTest : testing::Test {
    TestEconomy Economy{[](Container& services) {
        services.Bind<ProductionCatalogProvider>().As<IReadonlyCatalogProvider>();
        services.Bind<CrossSceneDataHolder>();
        services.Bind<MapDeals>().AtStart();
        services.Bind<MapUiModel>();
        services.Bind<MapNavigationModel>();
        services.Bind<RuinDigs>().AtStart();
        Installers::MapAppInstaller().InstallBindings(services);
    }};

    ProgressModel& Progress() { return Economy.Services().Get<ProgressModel>(); }
    std::shared_ptr<const StageItem> Stage() { return StagesDatabase::Instance()->All()[0]; }
    const RuinItem& Ruin() { return *Stage()->Ruins[0]; }
    // Loads the map's progress, as the map's scene does when it opens.
    void OpenMap() {
        auto& holder = Economy.Services().Get<CrossSceneDataHolder>();
        holder.Catalog = Economy.Services().Get<IReadonlyCatalogProvider>().Production().Value();
        auto open = [](ProgressModel* progress, std::shared_ptr<ILevelCatalog> catalog,
                       std::string stage) -> Task<> {
            co_await progress->LoadMapAsync(co_await catalog->LoadMapAsync(stage, true));
        };
        Task<> opening = open(&Progress(), holder.Catalog, Stage()->ResourceId);
        Economy.Run(1);
    }
    bool IsDigging() {
        return Progress().GetRuinProgress(Ruin().ResourceId).State != RuinProgressStateEnum::Unknown;
    }
};

}  // namespace

// Whenever the game is killed, the player still has either the money or the dig that he paid for.
TEST_F(MapDealsTest, KillsNeverSeparatePaymentAndDig) {
    OpenMap();
    int price = Ruin().Price[0].Amount, startedDigs = 0;
    for (int round = 0; round < 10; ++round) {
        Economy.Wallet().SetCurrency(CurrencyAmount::Gold(price));
        Economy.Run(3);
        ASSERT_TRUE(Economy.Wallet().Withdraw(Ruin().Price));
        Economy.Services().Get<MapDeals>().Close(MapDealEnum::StartRuin, Ruin().ResourceId);
        Economy.Run(0.25 * (round % 5));
        Economy.KillAndRestart();
        OpenMap();
        ASSERT_EQ(IsDigging(), Economy.Amount(Gold) == 0) << "round " << round;
        startedDigs += IsDigging();
        Progress().Delete();
        Economy.Run(3);
    }
    EXPECT_GT(startedDigs, 5);
}

// If the disk is full for a while, everything is saved later. If it stays full, nothing is saved. No deal is
// ever half done.
TEST_F(MapDealsTest, SavesEverythingOrNothingWhenTheDiskIsFull) {
    std::string ruin = Ruin().ResourceId, level = "some-level";
    auto closeDeal = [&](MapDealEnum deal) { Economy.Services().Get<MapDeals>().Close(deal, ruin); };
    const std::function<void()> actions[] = {
        [&] {
            Progress().EnqueueProgress(
                LevelProgressData::CreateResult(level, LevelProgressStateEnum::Completed, 3, true));
            Economy.Wallet().Add(Ruin().Price, false);
        },
        [&] {
            EXPECT_TRUE(Economy.Wallet().Withdraw(Ruin().Price));
            closeDeal(MapDealEnum::StartRuin);
        },
        [&] {
            Economy.Wallet().Add(CurrencyAmount::Crystal(7), false);
            closeDeal(MapDealEnum::TakeRuin);
        },
        [&] {
            Economy.Phone.SetPaused(true);
            Economy.Phone.SetPaused(false);
        },
    };
    // Opens the map, and expects the player to have everything that `actions` gave him, or none of it.
    auto expectOutcome = [&](bool hasAll) {
        OpenMap();
        EXPECT_EQ(Economy.Amount(Gold), 0);
        EXPECT_EQ(Economy.Amount(Crystal), hasAll ? 7 : 0);
        EXPECT_EQ(Progress().GetRuinProgress(ruin).State == RuinProgressStateEnum::Completed, hasAll);
        EXPECT_EQ(Progress().GetLevelProgress(level, true).has_value(), hasAll);
        EXPECT_TRUE(!hasAll || Economy.Inventory().Deals.empty());
    };
    // The first four bits of `combination` say during which of the four actions the disk is full. The fifth
    // says whether the game is killed or closed afterwards.
    for (int combination = 0; combination < 32; ++combination) {
        SCOPED_TRACE(combination);
        OpenMap();
        for (int i = 0; i < 4; ++i) {
            std::optional<FullDisk> fullDisk;
            if (combination >> i & 1) fullDisk.emplace();
            actions[i]();
            Economy.Run(5);
        }
        // Failed writes are retried after 10 seconds, or when the game is closed. A killed game can't do
        // that, so wait for the retry first.
        if (combination & 16) {
            Economy.Run(12);
            Economy.KillAndRestart();
        } else {
            Economy.Start();
        }
        expectOutcome(true);
        Progress().Delete();
        Economy.Inventory().ResetAll();
        Economy.Inventory().Deals.clear();
        Economy.Run(5);
    }
    // The disk stays full until the game ends.
    {
        FullDisk disk;
        OpenMap();
        for (const auto& action : actions) action();
        Economy.Run(5);
        Economy.Stop();
    }
    Economy.Start();
    expectOutcome(false);
}

// The wallet can be saved, but the progress on the map can't.
TEST_F(MapDealsTest, PaidDigsBeginAtTheNextStart) {
    OpenMap();
    std::string blockedPath =
        Economy.Phone.DataFolder() + "/" + Progress().Stage().Value()->ProgressId + "_temp.json";
    std::filesystem::create_directories(blockedPath);
    Economy.Wallet().SetCurrency(CurrencyAmount::Gold(Ruin().Price[0].Amount));
    ASSERT_TRUE(Economy.Wallet().Withdraw(Ruin().Price));
    Economy.Services().Get<MapDeals>().Close(MapDealEnum::StartRuin, Ruin().ResourceId);
    Economy.Run(5);
    Economy.KillAndRestart();
    std::filesystem::remove(blockedPath);
    OpenMap();
    EXPECT_EQ(Economy.Amount(Gold), 0);
    EXPECT_TRUE(IsDigging());
}

// At the second tap, the window still shows the ruin as it was before the first.
TEST_F(MapDealsTest, SpeedingUpADigTwiceCostsOnce) {
    OpenMap();
    Economy.Wallet().SetCurrency(CurrencyAmount::Crystal(100));
    Economy.Services().Get<MapDeals>().Close(MapDealEnum::StartRuin, Ruin().ResourceId);
    auto staleSelection = std::make_shared<const RuinSelectionData>(
        RuinSelectionData{{}, Progress().GetRuinProgress(Ruin().ResourceId), Stage()->Ruins[0]});
    auto& speedup = Economy.Services().Get<MapUiModel>().SpeedupRuinByCrystals;
    speedup.Execute(staleSelection);
    int crystalsLeft = Economy.Amount(Crystal);
    EXPECT_LT(crystalsLeft, 100);
    EXPECT_TRUE(Progress().GetRuinProgress(Ruin().ResourceId).Collectable());
    speedup.Execute(staleSelection);
    EXPECT_EQ(Economy.Amount(Crystal), crystalsLeft);
}
