#include "game/economy/shop/ShopManager.h"
#include "game/economy/shop/StorePurchaseManager.h"
#include "tests/game/economy/SomeEconomy.h"

#include <optional>

#include <gtest/gtest.h>

using namespace Quarro;
using enum CurrencyEnum;

namespace {

struct ShopTest : testing::Test {
    SomeEconomy Economy;

    ShopManager& Shop() { return static_cast<ShopManager&>(Economy.Game().Get<IShop>()); }
    // The first offer with such a price.
    ShopProductData Find(PriceTypeEnum price) {
        for (const ShopSegmentData& segment : Shop().Segments()) {
            for (const ShopProductData& offer : segment.Products) {
                if (offer.Price.Type == price && offer.RewardType == RewardTypeEnum::Currency) return offer;
            }
        }
        ADD_FAILURE() << "nothing is sold like that";
        return {};
    }
    // None until it is answered.
    std::shared_ptr<std::optional<bool>> Buy(const ShopProductData& offer) {
        auto answer = std::make_shared<std::optional<bool>>();
        Shop()
            .BuyProduct()
            .Execute(offer)
            .Subscribe([answer](bool isBought) { *answer = isBought; })
            .AddTo(_asked);
        return answer;
    }
    Disposables _asked;
};

}  // namespace

TEST_F(ShopTest, SellsEachOfferOnce) {
    ShopProductData gold = Find(PriceTypeEnum::Currency);
    int price = gold.Price.Currencies.at(0).Amount;
    ASSERT_EQ(gold.Price.Currencies.at(0).Currency, Crystal);
    EXPECT_EQ(*Buy(gold), false) << "there are no crystals";
    EXPECT_TRUE(Shop().CanPurchase().Value());

    Economy.Wallet().Add(CurrencyAmount::Crystal(2 * price), false);
    auto first = Buy(gold), second = Buy(gold);
    EXPECT_EQ(*second, false) << "one after the other";
    Economy.Pass(1);
    EXPECT_EQ(*first, true);
    EXPECT_EQ(Economy.Amount(Gold), gold.CurrencyReward.Amount);
    EXPECT_EQ(*Buy(Find(PriceTypeEnum::Currency)), false) << "it is sold out";

    // Also after a kill. The next day there are new offers.
    Economy.Kill();
    EXPECT_EQ(Economy.Amount(Crystal), price);
    EXPECT_FALSE(Find(PriceTypeEnum::Currency).IsAvailable());
    Economy.Now = Economy.Now + TimeSpan::Seconds(86400);
    Economy.Pass(61);
    EXPECT_TRUE(Find(PriceTypeEnum::Currency).IsAvailable());
}

// Also while the game runs. Otherwise nothing new would come for years.
TEST_F(ShopTest, ACalendarThatWasAheadCostsADay) {
    for (bool isKilled : {false, true}) {
        Economy.Now = Economy.Now + TimeSpan::Days(1818);
        Economy.Pass(61);
        Shop().Open().Execute();
        Economy.Pass(11);
        Economy.Now = Economy.Now - TimeSpan::Days(1818);
        if (isKilled) Economy.Kill();
        Economy.Pass(61);
        const TimeSpan left = Shop().NextRefreshTime().Value() - Economy.Now;
        EXPECT_LE(left, TimeSpan::Days(1));
        // It is not put off at each look.
        Economy.Pass(120);
        EXPECT_EQ(Shop().NextRefreshTime().Value() - Economy.Now, left - TimeSpan::Seconds(120));
    }
}

// It may ask the player for a password, or be gone: he can buy something else after three seconds.
TEST_F(ShopTest, WaitsForNoStore) {
    Economy.StoreRules.Outcome = LocalStoreOutcome::KeepsSilent;
    Economy.Start();
    auto crystals = Buy(Find(PriceTypeEnum::Real));
    Economy.Pass(2.5);
    EXPECT_FALSE(Shop().CanPurchase().Value());
    Economy.Pass(1);
    EXPECT_TRUE(Shop().CanPurchase().Value());
    EXPECT_FALSE(crystals->has_value());
}

TEST_F(ShopTest, GivesTheBonusThatItPromised) {
    for (const ShopSegmentData& segment : Shop().Segments()) {
        for (const ShopProductData& offer : segment.Products) {
            if (offer.BonusPercent > 0) Buy(offer);
        }
    }
    Economy.Pass(2);
    EXPECT_EQ(Economy.Amount(Crystal), 80 + 16);
}

// The store takes the money first. Whenever the game is killed then, the player has all he paid for in the
// end, once.
TEST_F(ShopTest, GivesWhatWasPaidForOnce) {
    int paid = 0;
    for (int round = 0; round < 200; ++round) {
        ShopProductData crystals = Find(PriceTypeEnum::Real);
        Buy(crystals);
        // It takes about a second.
        Economy.Pass(0.25 * (round % 9));
        Economy.Kill();
        Economy.Pass(1);
        int owned = Economy.Amount(Crystal), one = crystals.TotalReward();
        ASSERT_TRUE(owned == paid || owned == paid + one)
            << owned << " after " << paid << " in round " << round;
        paid = owned;
        std::optional<std::string> open = SafeFile::Read(Economy.Folder / "sold");
        ASSERT_TRUE(!open || *open == "{}") << *open;
    }
    EXPECT_GT(paid, 500);
}
