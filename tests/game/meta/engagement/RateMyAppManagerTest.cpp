#include "game/app/AppModel.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/meta/engagement/RateMyAppManager.h"
#include "game/services/localization/TranslationManager.h"
#include "tests/game/economy/TestEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct FakeStore : StoreRating {
    bool CanAsk() const override { return !IsDisabled; }
    Task<RatingAnswer> Ask(RatingTexts) override {
        ++Asked;
        co_return Answer;
    }
    void Disable() override { IsDisabled = true; }

    int Asked = 0;
    bool IsDisabled = false;
    RatingAnswer Answer = RatingAnswer::Postponed;
};

// Starts the game, visits the map twice, and returns how often the player was asked for a rating.
int VisitMapTwice(TestEconomy& economy, RatingAnswer answer) {
    FakeStore store;
    store.Answer = answer;
    RateMyAppManager manager;
    auto& app = economy.Game().Get<AppModel>();
    manager.Construct(app, economy.Game().Get<IWalletToolsetProvider>(), store,
                      economy.Game().Get<Preferences>(), economy.Phone);
    for (int visit = 0; visit < 2; ++visit) {
        auto map = MakeHeld<Scenes::SceneModel>(GameSceneEnum::MapScene);
        app.CurrentSceneEnum.Set(GameSceneEnum::MapScene);
        app.CurrentScene.Set(map);
        map->UiLoaded.Set(true);
        map->SceneLoaded.Set(true);
        int before = store.Asked;
        economy.Pass(2.5);
        EXPECT_EQ(store.Asked, before) << "he has just come";
        economy.Pass(1);
    }
    return store.Asked;
}

}  // namespace

TEST(RateMyAppManagerTest, AsksPlayersWithTwentyStarsUntilTheyAnswer) {
    TestEconomy economy;
    Corvane::SDK::Localization::TranslationManager texts;
    auto win = [&](int stars) {
        economy.Inventory().CurrenciesDict[CurrencyEnum::None].Set({CurrencyEnum::None, stars, 36});
    };
    win(19);
    EXPECT_EQ(VisitMapTwice(economy, RatingAnswer::Rated), 0);
    win(20);
    // He puts the question off until the next start.
    EXPECT_EQ(VisitMapTwice(economy, RatingAnswer::Postponed), 1);
    economy.Phone.Tv = true;
    EXPECT_EQ(VisitMapTwice(economy, RatingAnswer::Rated), 0);
    economy.Phone.Tv = false;
    EXPECT_EQ(VisitMapTwice(economy, RatingAnswer::Refused), 1);
    EXPECT_EQ(VisitMapTwice(economy, RatingAnswer::Rated), 0);
}
