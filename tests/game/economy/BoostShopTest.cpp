#include "game/app/values/CurrencyEnum.h"
#include "game/economy/shop/BoostShopManager.h"
#include "tests/game/economy/TestEconomy.h"

#include <optional>

#include <gtest/gtest.h>

using namespace Quarro;
using enum CurrencyEnum;

namespace {

struct BoostShopTest : testing::Test {
    TestEconomy Economy;
    std::optional<BoostShopManager> Shop;

    BoostShopTest() { Open(); }
    void Open() {
        Shop.emplace();
        Shop->Construct(Economy.Services().Get<IBoostsToolsetProvider>(),
                        Economy.Services().Get<IWalletToolsetProvider>());
    }
    int DynamiteCount() { return Economy.Inventory().BoostsDict[BoostTypeEnum::Dynamite].Value().Count(); }
};

}  // namespace

// The selected boost is dynamite, which costs 30 gold. The bag holds three sticks of it, so the player can't
// buy a fourth.
TEST_F(BoostShopTest, SellsNoMoreBoostsThanTheBagHolds) {
    EXPECT_FALSE(Shop->Buy().Execute());
    Economy.Wallet().Add(CurrencyAmount::Gold(1000), false);
    EXPECT_FALSE(Shop->BuyForCrystals().Execute()) << "it is locked";
    for (int count = 1; count <= 3; ++count) {
        EXPECT_TRUE(Shop->Buy().Execute());
        EXPECT_EQ(DynamiteCount(), count);
    }
    EXPECT_FALSE(Shop->Buy().Execute());
    EXPECT_FALSE(Shop->BuyForCrystals().Execute());
    EXPECT_EQ(Economy.Amount(Gold), 1000 - 3 * 30);

    Shop->SelectedBoostType().Set(BoostTypeEnum::Jetpack);
    EXPECT_EQ(Shop->SelectedBoostData().Value().Type(), BoostTypeEnum::Jetpack);
    EXPECT_TRUE(Shop->Buy().CanExecute().Value());
}

// The gold pays for the first boost. The second costs 3 crystals, which are only taken if the player agrees.
// Until he answers, he can't buy anything else.
TEST_F(BoostShopTest, AsksBeforeTakingCrystals) {
    Economy.Wallet().Add(CurrencyAmount::Gold(30), false);
    Economy.Wallet().Add(CurrencyAmount::Crystal(10), false);
    Shop->Buy().Execute();
    std::optional<OperationContext<CurrencyAmount, bool>> question;
    Subscription subscription =
        Shop->ConfirmBuyForCrystals().Subscribe([&](const auto& request) { question = request; });
    auto answer = [&](bool isConfirmed) {
        question->Next(isConfirmed);
        question->Complete();
    };
    ASSERT_TRUE(Shop->BuyForCrystals().Execute());
    EXPECT_EQ(question->Parameter, CurrencyAmount::Crystal(3));
    EXPECT_FALSE(Shop->BuyForCrystals().Execute());
    answer(false);
    EXPECT_EQ(Economy.Amount(Crystal), 10);
    EXPECT_TRUE(Shop->BuyForCrystals().Execute());
    answer(true);
    EXPECT_EQ(Economy.Amount(Crystal), 7);
    EXPECT_EQ(DynamiteCount(), 2);
}

// Gold and boosts are saved in one record. Whenever the game is killed, the player has either the boost or
// the gold that it costs.
TEST_F(BoostShopTest, AKillNeverTakesThePriceWithoutTheBoost) {
    Economy.Wallet().Add(CurrencyAmount::Gold(90), false);
    Economy.Run(3);
    for (int round = 0; round < 20; ++round) {
        if (round % 4 == 0) Shop->Buy().Execute();
        Economy.Run(0.75 * (round % 5));
        Shop.reset();
        Economy.KillAndRestart();
        Open();
        EXPECT_EQ(Economy.Amount(Gold) + 30 * DynamiteCount(), 90);
    }
}
