#include "game/app/scenes/CrossSceneDataHolder.h"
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
#include "tests/game/economy/SomeEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;
using Scenes::Model::CrossSceneDataHolder;
using enum CurrencyEnum;

namespace {

class Catalogs : public IReadonlyCatalogProvider {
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
    SomeEconomy Economy{[](Container& game) {
        game.Bind<Catalogs>().As<IReadonlyCatalogProvider>();
        game.Bind<CrossSceneDataHolder>();
        game.Bind<MapDeals>().AtStart();
        game.Bind<MapUiModel>();
        game.Bind<MapNavigationModel>();
        game.Bind<RuinDigs>().AtStart();
        Installers::MapAppInstaller().InstallBindings(game);
    }};

    ProgressModel& Progress() { return Economy.Game().Get<ProgressModel>(); }
    std::shared_ptr<const StageItem> Stage() { return StagesDatabase::Instance()->All()[0]; }
    const RuinItem& Ruin() { return *Stage()->Ruins[0]; }
    // As the map's scene does when it opens.
    void OpenMap() {
        auto& holder = Economy.Game().Get<CrossSceneDataHolder>();
        holder.Catalog = Economy.Game().Get<IReadonlyCatalogProvider>().Production().Value();
        auto open = [](ProgressModel* progress, std::shared_ptr<ILevelCatalog> catalog,
                       std::string stage) -> Task<> {
            co_await progress->LoadMapAsync(co_await catalog->LoadMapAsync(stage, true));
        };
        Task<> opening = open(&Progress(), holder.Catalog, Stage()->ResourceId);
        Economy.Pass(1);
    }
    bool IsDigging() {
        return Progress().GetRuinProgress(Ruin().ResourceId).State != RuinProgressStateEnum::Unknown;
    }
};

}  // namespace

// Whenever the game is killed, either the price is still there or the ruin is being dug out.
TEST_F(MapDealsTest, NobodyPaysForNothingOrNothingForSomething) {
    OpenMap();
    int price = Ruin().Price[0].Amount, finished = 0;
    for (int round = 0; round < 10; ++round) {
        Economy.Wallet().SetCurrency(CurrencyAmount::Gold(price));
        Economy.Pass(3);
        ASSERT_TRUE(Economy.Wallet().Withdraw(Ruin().Price));
        Economy.Game().Get<MapDeals>().Close(MapDealEnum::StartRuin, Ruin().ResourceId);
        Economy.Pass(0.25 * (round % 5));
        Economy.Kill();
        OpenMap();
        ASSERT_EQ(IsDigging(), Economy.Amount(Gold) == 0) << "round " << round;
        finished += IsDigging();
        Progress().Delete();
        Economy.Pass(3);
    }
    EXPECT_GT(finished, 5);
}

// The window that he taps knows the ruin as it was.
TEST_F(MapDealsTest, WhoHurriesTwicePaysOnce) {
    OpenMap();
    Economy.Wallet().SetCurrency(CurrencyAmount::Crystal(100));
    Economy.Game().Get<MapDeals>().Close(MapDealEnum::StartRuin, Ruin().ResourceId);
    auto known = std::make_shared<const RuinSelectionData>(
        RuinSelectionData{{}, Progress().GetRuinProgress(Ruin().ResourceId), Stage()->Ruins[0]});
    auto& hurry = Economy.Game().Get<MapUiModel>().SpeedupRuinByCrystals;
    hurry.Execute(known);
    int left = Economy.Amount(Crystal);
    EXPECT_LT(left, 100);
    EXPECT_TRUE(Progress().GetRuinProgress(Ruin().ResourceId).Collectable());
    hurry.Execute(known);
    EXPECT_EQ(Economy.Amount(Crystal), left);
}
