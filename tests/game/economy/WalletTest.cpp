/*
 * Tests how the wallet pays, how energy refills with time, how missing amounts are offered for
 * crystals, and what survives a kill. The tests drive a real `WalletToolset` through `TestEconomy`
 * and read the balances back from the inventory. For offers, `TryToPay` starts a payment and keeps
 * listening, and the test then plays the part of the player through the converter model. Time
 * passes either with frames, through `Economy.Run`, or without them, through `Wait`.
 */
#include "engine/base/Random.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/FormulaDatabase.h"
#include "game/economy/LevelRewardContainer.h"
#include "game/economy/ReactiveWalletExtensions.h"
#include "tests/game/economy/TestEconomy.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Quarro;
using testing::ElementsAre;
using enum CurrencyEnum;

namespace {

constexpr int SecondsPerEnergy = 120;

struct WalletTest : testing::Test {
    TestEconomy Economy;
    // Looked up on each call, because a restart in the middle of a test replaces the services.
    WalletToolset& Wallet() { return Economy.Wallet(); }
    CurrencyConverterModel& Converter() { return Economy.Services().Get<CurrencyConverterModel>(); }

    // The time is set last, so it holds whatever setting the amount may have done to it.
    void SetEnergy(int amount, double secondsAgo) {
        Wallet().SetCurrency(CurrencyAmount::Energy(amount));
        Economy.Inventory().LastEnergy.Set(Economy.Now - TimeSpan::Seconds(secondsAgo));
    }
    // Moves the clock without running any frames.
    void Wait(double seconds) { Economy.Now = Economy.Now + TimeSpan::Seconds(seconds); }
    // Returns "paid", "refused", or "-" if the wallet is waiting for the player's choice.
    std::string TryToPay(const std::vector<CurrencyAmount>& price) {
        // Reset before subscribing, because the answer can arrive during `Subscribe`, as it does
        // for a price that can be paid at once.
        Answer = "-";
        Payment = Wallet().ObservableWithdraw(price).Subscribe(
            [this](bool isPaid) { Answer = isPaid ? "paid" : "refused"; });
        return Answer;
    }

    std::string Answer;
    // Destroyed before `Answer`, which its callback writes to.
    Subscription Payment;
};

}  // namespace

TEST_F(WalletTest, PaysAllOrNothing) {
    // The entry for `None` must be ignored: its balance is still 0 at the end.
    Wallet().Add({CurrencyAmount::Gold(50), CurrencyAmount::Crystal(3), {None, 5}}, true);
    struct {
        std::vector<CurrencyAmount> Price;
        bool IsPaid;
        int GoldLeft;
    } cases[] = {{{CurrencyAmount::Gold(51)}, false, 50},
                 {{CurrencyAmount::Gold(20), CurrencyAmount::Crystal(4)}, false, 50},
                 {{CurrencyAmount::Gold(20), CurrencyAmount::Crystal(3)}, true, 30},
                 {{CurrencyAmount::Gold(0)}, true, 30},
                 {{}, true, 30}};
    // The balances carry over from case to case, so their order matters. In the second case there
    // is enough gold but one crystal too few, and the gold must stay at 50. The third takes 20
    // gold and the last 3 crystals. A zero price and an empty one count as paid.
    for (const auto& [price, isPaid, goldLeft] : cases) {
        EXPECT_EQ(Wallet().Withdraw(price), isPaid);
        EXPECT_EQ(Economy.Amount(Gold), goldLeft);
    }
    EXPECT_TRUE(Wallet().Withdraw(CurrencyAmount::Crystal(0)));
    // Negative amounts do nothing in either direction: the withdrawal is refused and the addition
    // is ignored, so 30 gold remain.
    EXPECT_FALSE(Wallet().Withdraw(CurrencyAmount::Gold(-5)));
    Wallet().Add(CurrencyAmount::Gold(-5), false);
    EXPECT_EQ(Economy.Amount(Gold), 30);
    EXPECT_EQ(Economy.Amount(None), 0);
    // A reward may go past the limit of 40 at which growth over time stops.
    Wallet().AddReward({.CurrencyReward = {{Energy, CurrencyAmount::Energy(5)}}});
    EXPECT_EQ(Economy.Amount(Energy), 45);
}

TEST_F(WalletTest, EnergyGrowsWithTimeUpToItsLimit) {
    struct {
        int Amount;
        double SecondsAgo;
        int Expected;
        // The seconds from the stored time to now, after the check. Only whole intervals are used
        // up: after 300 s, 3 energy becomes 5 and 60 s stay on the account. The same 60 s stay
        // when 39 is cut off at 40. A year is exactly 262,800 intervals, which leaves 0.
        double Remainder;
    } cases[] = {{3, 2.5 * SecondsPerEnergy, 5, 0.5 * SecondsPerEnergy},
                 {39, 2.5 * SecondsPerEnergy, 40, 0.5 * SecondsPerEnergy},
                 {3, SecondsPerEnergy - 1, 3, SecondsPerEnergy - 1},
                 {0, 365 * 86400.0, 40, 0},
                 {3, -5 * SecondsPerEnergy, 3, -5 * SecondsPerEnergy}};
    SetEnergy(0, 0);
    Wallet().CheckEnergy();
    for (auto [amount, secondsAgo, expected, remainder] : cases) {
        SetEnergy(amount, secondsAgo);
        Wallet().CheckEnergy();
        EXPECT_EQ(Economy.Amount(Energy), expected);
        EXPECT_EQ((Economy.Now - Economy.Inventory().LastEnergy.Value()).TotalSeconds(), remainder);
    }
    // In the last case, the stored time is in the future, as if the clock had been set back. Energy only
    // grows again once the clock has caught up.
    Wait(5 * SecondsPerEnergy);
    Wallet().CheckEnergy();
    EXPECT_EQ(Economy.Amount(Energy), 3);
    // One full interval after the stored time, the next energy is due exactly now, and a check at
    // that very moment must already grant it.
    Wait(SecondsPerEnergy);
    EXPECT_EQ(Wallet().NextEnergy().Value(), Economy.Now);
    Wallet().CheckEnergy();
    EXPECT_EQ(Economy.Amount(Energy), 4);
}

TEST_F(WalletTest, FullEnergyStartsGrowingOnceSomeIsSpent) {
    // Time spent at the limit must not be saved up. If it were, the 100 intervals would refill the
    // 2 energy at once, and the balance after the next second would be 40 instead of 38.
    Economy.Run(2);
    Wait(100 * SecondsPerEnergy);
    EXPECT_TRUE(Wallet().Withdraw(CurrencyAmount::Energy(2)));
    Economy.Run(1);
    EXPECT_EQ(Economy.Amount(Energy), 38);
    Wait(SecondsPerEnergy);
    Economy.Run(1);
    EXPECT_EQ(Economy.Amount(Energy), 39);
    // Energy also grows while the game is closed.
    Economy.Stop();
    Wait(SecondsPerEnergy);
    // `Start` itself runs for 2 s. With the second after it, 245 s have passed since the spending,
    // which is two whole intervals: 38 has become 40.
    Economy.Start();
    Economy.Run(1);
    EXPECT_EQ(Economy.Amount(Energy), 40);
}

TEST_F(WalletTest, OffersMissingAmountsForCrystals) {
    Wallet().Add({CurrencyAmount::Gold(100), CurrencyAmount::Crystal(50)}, false);
    // Takes the rate from the game's own formula, so the test holds for other rates as long as 50
    // gold cost no more than the 50 crystals in the wallet.
    int price = FormulaDatabase::Convert(CurrencyAmount::Gold(50), Crystal).Amount;

    // The price is 50 gold more than the wallet has, and the offer covers just that difference.
    EXPECT_EQ(TryToPay({CurrencyAmount::Gold(150)}), "-");
    EXPECT_TRUE(Converter().RequestActive.Value());
    ASSERT_EQ(Converter().ConversionOptions.Count(), 1);
    auto option = Converter().ConversionOptions[0];
    EXPECT_THAT(option->Reward, ElementsAre(CurrencyAmount::Gold(50)));
    EXPECT_EQ(option->Price, CurrencyAmount::Crystal(price));
    EXPECT_TRUE(option->Enabled.Value());
    // Accepting buys the 50 gold and completes the payment in one go: 100 + 50 - 150 leaves no
    // gold.
    Converter().SelectOption.Execute(option);
    EXPECT_EQ(Answer, "paid");
    EXPECT_FALSE(Converter().RequestActive.Value());
    EXPECT_EQ(Economy.Amount(Gold), 0);
    EXPECT_EQ(Economy.Amount(Crystal), 50 - price);

    // The payment is refused if the player declines the offer, leaves the scene, or tries to pay another
    // price.
    TryToPay({CurrencyAmount::Gold(1)});
    Converter().SelectOption.Execute(nullptr);
    EXPECT_EQ(Answer, "refused");
    TryToPay({CurrencyAmount::Gold(1)});
    App::Model().OnBeforeSceneChange.Next(GameSceneEnum{});
    EXPECT_EQ(Answer, "refused");
    TryToPay({CurrencyAmount::Gold(1)});
    // Nobody subscribes to this payment, yet it takes over the request: the earlier one is refused
    // and an offer stays open.
    Wallet().ObservableWithdraw(CurrencyAmount::Gold(2));
    EXPECT_EQ(Answer, "refused");
    EXPECT_TRUE(Converter().RequestActive.Value());
    // A click that comes too late costs nothing.
    Converter().SelectOption.Execute(nullptr);
    // This option is from the first offer, and the line above has just declined the last one, so
    // no request is left to pay for.
    Converter().SelectOption.Execute(option);
    EXPECT_EQ(Economy.Amount(Crystal), 50 - price);
}

TEST_F(WalletTest, MakesNoOfferForSomePrices) {
    EXPECT_EQ(TryToPay({CurrencyAmount::Energy(0)}), "paid");
    // Offers are paid in crystals, so missing crystals can't be offered and the payment is simply
    // refused.
    EXPECT_EQ(TryToPay({CurrencyAmount::Crystal(5)}), "refused");
    // Crystals combined with gold, or a currency such as `Stage1_Star`, are treated as a caller's
    // mistake and throw. Neither may leave a request open.
    EXPECT_THROW(TryToPay({CurrencyAmount::Gold(5), CurrencyAmount::Crystal(5)}), std::invalid_argument);
    EXPECT_THROW(TryToPay({{Stage1_Star, 5}}), std::invalid_argument);
    EXPECT_FALSE(Converter().RequestActive.Value());
}

TEST_F(WalletTest, WhereWithdrawnPassesPaidValues) {
    Wallet().Add(CurrencyAmount::Gold(10), false);
    // Each number is turned into a gold price and passed on only if the wallet pays it. Of 10
    // gold, 4 are paid and 6 remain, 20 is refused and dropped, and 5 is paid, which leaves 1.
    Subject<int> requests;
    std::vector<int> paidPrices;
    Subscription subscription =
        (requests | ReactiveWalletExtensions::WhereWithdrawn(CurrencyAmount::Gold, Wallet()))
            .Subscribe([&](int value) { paidPrices.push_back(value); });
    for (int price : {4, 20, 5}) requests.Next(price);
    EXPECT_THAT(paidPrices, ElementsAre(4, 5));
    EXPECT_EQ(Economy.Amount(Gold), 1);
}

TEST_F(WalletTest, AKillLosesAFewSecondsAtMost) {
    // The fixed seed repeats the same changes in each test run.
    Random random(7);
    for (int kill = 0; kill < 20; ++kill) {
        std::vector<int> balances{Economy.Amount(Gold)};
        int changeCount = random.Range(1, 60);
        for (int i = 0; i < changeCount; ++i) {
            int amount = random.Range(-20, 40);
            // One random number drives both calls, and the negative side is ignored. With 12, the
            // wallet gains 12 and refuses to withdraw -12. With -5, the addition does nothing and
            // 5 are withdrawn if the wallet has them.
            Wallet().Add(CurrencyAmount::Gold(amount), false);
            Wallet().Withdraw(CurrencyAmount::Gold(-amount));
            balances.push_back(Economy.Amount(Gold));
            Economy.Run(0.25);
        }
        Economy.KillAndRestart();
        // Changes are saved within 4 s, so look at the balances of the last 5 s: four per second.
        std::size_t recentCount = std::min<std::size_t>(balances.size(), 5 * 4);
        // With 61 balances, this takes those from index 41 on. With 20 or fewer it takes them all,
        // including the one from before the first change, since the kill may come before any save.
        std::vector recentBalances(balances.end() - static_cast<std::ptrdiff_t>(recentCount), balances.end());
        EXPECT_THAT(recentBalances, testing::Contains(Economy.Amount(Gold)));
    }
}
