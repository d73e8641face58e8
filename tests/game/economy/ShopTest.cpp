#include "engine/device/StandInAds.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/shop/ShopManager.h"
#include "game/economy/shop/StorePurchaseManager.h"
#include "game/services/ads/AdsInstaller.h"
#include "tests/engine/data/FullDisk.h"
#include "tests/game/economy/TestEconomy.h"

#include <algorithm>
#include <filesystem>
#include <optional>

#include <gtest/gtest.h>

using namespace Quarro;
using enum CurrencyEnum;

namespace {

struct ShopTest : testing::Test {
    explicit ShopTest(TestEconomy::Installer installer = nullptr) : Economy(std::move(installer)) {}
    TestEconomy Economy;

    ShopManager& Shop() { return static_cast<ShopManager&>(Economy.Services().Get<IShop>()); }
    // Returns the first offer that sells currency for this kind of price.
    ShopProductData Find(PriceTypeEnum price) {
        for (const ShopSegmentData& segment : Shop().Segments()) {
            for (const ShopProductData& offer : segment.Products) {
                if (offer.Price.Type == price && offer.RewardType == RewardTypeEnum::Currency) return offer;
            }
        }
        ADD_FAILURE() << "nothing is sold like that";
        return {};
    }
    // Tries to buy the offer. The result is empty until the shop has answered.
    std::shared_ptr<std::optional<bool>> Buy(const ShopProductData& offer) {
        auto answer = std::make_shared<std::optional<bool>>();
        Shop()
            .BuyProduct()
            .Execute(offer)
            .Subscribe([answer](bool isBought) { *answer = isBought; })
            .AddTo(Subscriptions);
        return answer;
    }
    Disposables Subscriptions;
};

struct VideoShopTest : ShopTest {
    // More than a minute: the shop must restock during a video, and checks the time once a minute.
    static constexpr float ClipSeconds = 70;

    VideoShopTest()
        : ShopTest([](Container& services) {
              auto ads = std::make_unique<StandInAds>(StandInAds::Options{.ClipSeconds = ClipSeconds});
              services.Bind<ProgressModel>().Own(std::make_unique<ProgressModel>()).As<IStageStars>();
              services.Bind<StandInAds>().Own(std::move(ads)).As<AdMediation>();
              Installers::AdsInstaller().InstallBindings(services);
          }) {}
};

}  // namespace

TEST_F(ShopTest, SellsEachOfferOnceADay) {
    ShopProductData gold = Find(PriceTypeEnum::Currency);
    int price = gold.Price.Currencies.at(0).Amount;
    ASSERT_EQ(gold.Price.Currencies.at(0).Currency, Crystal);
    EXPECT_EQ(*Buy(gold), false) << "there are no crystals";
    EXPECT_TRUE(Shop().CanPurchase().Value());

    Economy.Wallet().Add(CurrencyAmount::Crystal(2 * price), false);
    auto firstAnswer = Buy(gold), secondAnswer = Buy(gold);
    EXPECT_EQ(*secondAnswer, false) << "one after the other";
    Economy.Run(1);
    EXPECT_EQ(*firstAnswer, true);
    EXPECT_EQ(Economy.Amount(Gold), gold.CurrencyReward.Amount);
    EXPECT_EQ(*Buy(Find(PriceTypeEnum::Currency)), false) << "it is sold out";

    // The offer stays sold out, even if the game is killed. The shop restocks a day later. It checks the time
    // once a minute.
    Economy.KillAndRestart();
    EXPECT_EQ(Economy.Amount(Crystal), price);
    EXPECT_FALSE(Find(PriceTypeEnum::Currency).IsAvailable());
    Economy.Now = Economy.Now + TimeSpan::Seconds(86400);
    Economy.Run(61);
    EXPECT_TRUE(Find(PriceTypeEnum::Currency).IsAvailable());
}

// The device's clock may be years ahead until it is corrected, perhaps during the game. New offers must still
// come within a day of the correction.
TEST_F(ShopTest, AClockThatWasAheadDelaysOffersByADayAtMost) {
    for (bool isKilled : {false, true}) {
        Economy.Now = Economy.Now + TimeSpan::Days(1818);
        Economy.Run(61);
        Shop().Open().Execute();
        Economy.Run(11);
        Economy.Now = Economy.Now - TimeSpan::Days(1818);
        if (isKilled) Economy.KillAndRestart();
        Economy.Run(61);
        const TimeSpan left = Shop().NextRefreshTime().Value() - Economy.Now;
        EXPECT_LE(left, TimeSpan::Days(1));
        // The shop's own checks, one a minute, don't postpone the next refresh.
        Economy.Run(120);
        EXPECT_EQ(Shop().NextRefreshTime().Value() - Economy.Now, left - TimeSpan::Seconds(120));
    }
}

// The store may be waiting for a password, or may never answer. Either way, the player can buy something else
// after 3 s.
TEST_F(ShopTest, ASilentStoreBlocksPurchasesOnlyBriefly) {
    Economy.StoreOptions.Outcome = StandInStoreOutcome::KeepsSilent;
    Economy.Start();
    auto answer = Buy(Find(PriceTypeEnum::Real));
    Economy.Run(2.5);
    EXPECT_FALSE(Shop().CanPurchase().Value());
    Economy.Run(1);
    EXPECT_TRUE(Shop().CanPurchase().Value());
    EXPECT_FALSE(answer->has_value());
}

TEST_F(ShopTest, GivesEachStoreItsOwnProductNames) {
    struct RecordingStore : Store {
        void Initialize(const std::vector<StoreProduct>& products) override { Products = products; }
        void Buy(const std::string&) override {}
        void Confirm(const std::string&) override {}
        std::vector<StoreProduct> Products;
    } store;
    StorePurchaseManager manager;
    manager.Construct(store, Economy.Services().Get<InventoryManager>());
    const InAppProduct& crystals = *Find(PriceTypeEnum::Real).Price.Product;
    const_cast<InAppProduct&>(crystals).Names[PurchasePlatforms::MacAppStore] = "crystals-for-macs";
    manager.Begin({});
    auto storeProduct = std::ranges::find(store.Products, crystals.Id, &StoreProduct::Id);
    ASSERT_NE(storeProduct, store.Products.end());
    EXPECT_EQ(storeProduct->Type, StoreProductType::Consumable);
    EXPECT_EQ(storeProduct->StoreIds.at("MacAppStore"), "crystals-for-macs");
}

// Only one offer has a bonus: 80 crystals, and 20% on top.
TEST_F(ShopTest, DeliversThePromisedBonus) {
    for (const ShopSegmentData& segment : Shop().Segments()) {
        for (const ShopProductData& offer : segment.Products) {
            if (offer.BonusPercent > 0) Buy(offer);
        }
    }
    Economy.Run(2);
    EXPECT_EQ(Economy.Amount(Crystal), 80 + 16);
}

// The store takes the money first. No matter when the game is killed after that, the player ends up with
// everything he paid for, exactly once.
TEST_F(ShopTest, DeliversEachPurchaseOnceDespiteKills) {
    int paid = 0;
    for (int round = 0; round < 200; ++round) {
        ShopProductData crystals = Find(PriceTypeEnum::Real);
        Buy(crystals);
        // A purchase takes about a second.
        Economy.Run(0.25 * (round % 9));
        Economy.KillAndRestart();
        Economy.Run(1);
        int owned = Economy.Amount(Crystal), reward = crystals.TotalReward();
        ASSERT_TRUE(owned == paid || owned == paid + reward)
            << owned << " after " << paid << " in round " << round;
        paid = owned;
        std::optional<std::string> unconfirmedPurchases = SafeFile::Read(Economy.Folder / "sold");
        ASSERT_TRUE(!unconfirmedPurchases || *unconfirmedPurchases == "{}") << *unconfirmedPurchases;
    }
    // Make sure that many of the purchases went through.
    EXPECT_GT(paid, 500);
}

// If an offer leaves the shop while the player is paying for it, he gets what a new offer would contain.
TEST_F(ShopTest, DeliversPurchasesWhoseOfferIsGone) {
    ShopProductData crystals = Find(PriceTypeEnum::Real);
    Buy(crystals);
    const_cast<ObservableList<ShopSegmentData>&>(Shop().Segments()).Clear();
    Economy.Run(3);
    EXPECT_EQ(Economy.Amount(Crystal), crystals.CurrencyReward.Amount);
}

// The store reports a purchase at each start until it is confirmed. The test restores the store's file, as if
// the confirmation had never arrived.
TEST_F(ShopTest, DeliversUnconfirmedPurchasesOnlyOnce) {
    const std::string storeFile = Economy.Folder / "sold";
    ShopProductData crystals = Find(PriceTypeEnum::Real);
    std::string unconfirmedPurchases;
    Subscription subscription = Economy.Services().Get<Store>().Purchased.Subscribe(
        [&](const StorePurchase&) { unconfirmedPurchases = *SafeFile::Read(storeFile); });
    Buy(crystals);
    Economy.Run(3);
    subscription.Dispose();
    for (int start = 0; start < 3; ++start) {
        Economy.Stop();
        SafeFile::Write(storeFile, unconfirmedPurchases);
        Economy.Start();
        EXPECT_EQ(Economy.Amount(Crystal), crystals.TotalReward()) << start;
    }
}

// We confirm a purchase only once it is saved, and never if we don't know the product. The store keeps all
// unconfirmed purchases.
TEST_F(ShopTest, ConfirmsOnlySavedPurchases) {
    auto readStoreFile = [this] { return SafeFile::Read(Economy.Folder / "sold").value_or("{}"); };
    std::filesystem::remove(Economy.InventoryFile());
    // A folder in place of the inventory's file makes saving fail.
    std::filesystem::create_directories(Economy.InventoryFile() + "/in the way");
    ShopProductData crystals = Find(PriceTypeEnum::Real);
    Buy(crystals);
    Economy.Run(3);
    EXPECT_NE(readStoreFile().find(crystals.Price.Product->Id), std::string::npos);

    std::filesystem::remove_all(Economy.InventoryFile());
    Economy.Start();
    Economy.Run(1);
    EXPECT_EQ(Economy.Amount(Crystal), crystals.TotalReward());
    EXPECT_EQ(readStoreFile(), "{}");

    SafeFile::Write(Economy.Folder / "sold", R"({"1": "something old"})");
    Economy.Start();
    Economy.Run(1);
    EXPECT_NE(readStoreFile().find("something old"), std::string::npos);
}

// The player gets nothing for a video that he closes early. If he watches it to the end, he gets the reward,
// even if the shop was restocked meanwhile. The new offer must then stay for sale, even if it comes from the
// same template as the old one. Such offers don't come every day, so the test runs for six.
TEST_F(VideoShopTest, VideosWatchedToTheEndPayEvenAfterARestock) {
    ShopProductData gift = Find(PriceTypeEnum::Video);
    auto earlyAnswer = Buy(gift);
    Economy.Run(ClipSeconds / 2);
    Economy.Services().Get<StandInAds>().Close();
    Economy.Run(3);
    EXPECT_EQ(*earlyAnswer, false);
    EXPECT_EQ(Economy.Amount(gift.CurrencyReward.Currency), 0);

    for (int day = 0; day < 6; ++day) {
        gift = Find(PriceTypeEnum::Video);
        int previousAmount = Economy.Amount(gift.CurrencyReward.Currency);
        auto lateAnswer = Buy(gift);
        Economy.Run(1);
        Economy.Now = Economy.Now + TimeSpan::Seconds(86400);
        Economy.Run(ClipSeconds + 2);
        EXPECT_EQ(*lateAnswer, true);
        EXPECT_EQ(Economy.Amount(gift.CurrencyReward.Currency), previousAmount + gift.CurrencyReward.Amount);
        EXPECT_TRUE(Find(PriceTypeEnum::Video).IsAvailable()) << day;
    }
    Buy(Find(PriceTypeEnum::Video));
    Economy.Run(ClipSeconds + 2);
    EXPECT_FALSE(Find(PriceTypeEnum::Video).IsAvailable());
}

TEST_F(VideoShopTest, PurchasesOnAFullDiskDoNotUseUpLaterOffers) {
    for (int day = 0; day < 6; ++day) {
        {
            FullDisk disk;
            Buy(Find(PriceTypeEnum::Video));
            Economy.Run(ClipSeconds + 2);
        }
        EXPECT_FALSE(Find(PriceTypeEnum::Video).IsAvailable());
        Economy.Now = Economy.Now + TimeSpan::Days(1);
        Economy.Run(70);
        Economy.Start();
        EXPECT_TRUE(Find(PriceTypeEnum::Video).IsAvailable()) << day;
    }
}
