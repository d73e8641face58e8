/*
 * Checks when the player is asked to rate the game: from 20 stars on, at most once in a start, not
 * on a TV, and no more once he has answered. Each call of `CountRequestsInTwoVisits` is one start
 * with a new store and manager. The economy is shared between the calls, so what one start stores
 * in its preferences is there for the next.
 */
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
        ++TimesAsked;
        co_return Answer;
    }
    void Disable() override { IsDisabled = true; }

    int TimesAsked = 0;
    bool IsDisabled = false;
    RatingAnswer Answer = RatingAnswer::Postponed;
};

// Starts the game, visits the map twice, and returns how often the player was asked for a rating.
int CountRequestsInTwoVisits(TestEconomy& economy, RatingAnswer answer) {
    // The store is new in each call, so `Disable` has no effect on later starts. A final answer
    // has to be remembered outside the store.
    FakeStore store;
    store.Answer = answer;
    RateMyAppManager manager;
    auto& app = economy.Services().Get<AppModel>();
    manager.Construct(app, economy.Services().Get<IWalletToolsetProvider>(), store,
                      economy.Services().Get<Preferences>(), economy.Phone);
    // The second visit would reveal a question that is repeated within the same start.
    for (int visit = 0; visit < 2; ++visit) {
        auto map = MakeHeld<Scenes::SceneModel>(GameSceneEnum::MapScene);
        app.CurrentSceneEnum.Set(GameSceneEnum::MapScene);
        app.CurrentScene.Set(map);
        map->UiLoaded.Set(true);
        map->SceneLoaded.Set(true);
        int previousTimesAsked = store.TimesAsked;
        // The question may come only between 2.5 and 3.5 seconds after the map has loaded.
        economy.Run(2.5);
        EXPECT_EQ(store.TimesAsked, previousTimesAsked) << "he has just come";
        economy.Run(1);
    }
    return store.TimesAsked;
}

}  // namespace

TEST(RateMyAppManagerTest, AsksPlayersWithTwentyStarsUntilTheyAnswer) {
    TestEconomy economy;
    Corvane::SDK::Localization::TranslationManager texts;
    // No map is loaded, so the wallet expects the stars under `None`. 36 is their limit.
    auto setStars = [&](int stars) {
        economy.Inventory().CurrenciesDict[CurrencyEnum::None].Set({CurrencyEnum::None, stars, 36});
    };
    setStars(19);
    EXPECT_EQ(CountRequestsInTwoVisits(economy, RatingAnswer::Rated), 0);
    setStars(20);
    // He puts the question off until the next start.
    EXPECT_EQ(CountRequestsInTwoVisits(economy, RatingAnswer::Postponed), 1);
    economy.Phone.IsTvDevice = true;
    // The TV start doesn't use up the question: the next start on a phone still asks.
    EXPECT_EQ(CountRequestsInTwoVisits(economy, RatingAnswer::Rated), 0);
    economy.Phone.IsTvDevice = false;
    EXPECT_EQ(CountRequestsInTwoVisits(economy, RatingAnswer::Refused), 1);
    // A refusal is as final as a rating. The answer passed here is never given, because nobody
    // asks.
    EXPECT_EQ(CountRequestsInTwoVisits(economy, RatingAnswer::Rated), 0);
}
