#pragma once

#include "engine/data/Description.h"
#include "game/app/values/CurrencyAmount.h"
#include "game/content/items/boosts/BoostItem.h"

#include <memory>
#include <string>
#include <vector>

namespace Quarro {

struct InAppProduct;
class ProductTemplateBase;
class ShopSegmentSettings;

NAMED_ENUM(RewardTypeEnum, None = -1, Currency = 0, Boost = 1)
// Paid from the player's wallet, with real money, or by watching a video.
NAMED_ENUM(PriceTypeEnum, Currency = 0, Real = 1, Video = 2)

struct PriceData {
    PriceTypeEnum Type = PriceTypeEnum::Currency;
    std::vector<CurrencyAmount> Currencies;
    // The store's product; only for prices in real money.
    std::shared_ptr<const InAppProduct> Product;

    bool operator==(const PriceData&) const = default;
};

// An offer in the shop.
struct ShopProductData {
    static void Describe(Description<ShopProductData>& fields);

    // The template that the offer was made from.
    std::string TemplateId;
    // How many times the offer can still be bought.
    int Count = 0;
    RewardTypeEnum RewardType = RewardTypeEnum::None;
    CurrencyAmount CurrencyReward;
    BoostTypeEnum BoostReward = BoostTypeEnum::Dynamite;
    // The bonus on top of `CurrencyReward`, in percent; only for real money.
    int BonusPercent = 0;

    // Not saved, but recalculated from the template at each start.
    PriceData Price;

    bool IsAvailable() const { return Count > 0; }
    // Returns the offer as it is after one purchase: `Count` is one lower.
    ShopProductData Bought() const;
    // The amount of `CurrencyReward`, with the bonus.
    int TotalReward() const;
    bool operator==(const ShopProductData&) const = default;
};

// A section of the shop: offers shown together.
struct ShopSegmentData {
    static void Describe(Description<ShopSegmentData>& fields);

    std::string SegmentId;
    std::vector<ShopProductData> Products;

    bool operator==(const ShopSegmentData&) const = default;
};

}  // namespace Quarro
