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
// Paid from the purse, with real money, or by watching a video.
NAMED_ENUM(PriceTypeEnum, Currency = 0, Real = 1, Video = 2)

struct PriceData {
    PriceTypeEnum Type = PriceTypeEnum::Currency;
    std::vector<CurrencyAmount> Currencies;
    // For real money.
    std::shared_ptr<const InAppProduct> Product;

    bool operator==(const PriceData&) const = default;
};

// An offer of the shop. A value: one that was bought is replaced.
struct ShopProductData {
    static void Describe(Description<ShopProductData>& fields);

    // What it was drawn from.
    std::string TemplateId;
    // How often it can still be bought.
    int Count = 0;
    RewardTypeEnum RewardType = RewardTypeEnum::None;
    CurrencyAmount CurrencyReward;
    BoostTypeEnum BoostReward = BoostTypeEnum::Dynamite;
    // So much more than `CurrencyReward`, in percent, for real money.
    int BonusPercent = 0;

    // Follows from the template; not saved.
    PriceData Price;

    bool IsAvailable() const { return Count > 0; }
    ShopProductData Bought() const;
    // All of the currency that it gives.
    int TotalReward() const;
    bool operator==(const ShopProductData&) const = default;
};

// Offers that stand together.
struct ShopSegmentData {
    static void Describe(Description<ShopSegmentData>& fields);

    std::string SegmentId;
    std::vector<ShopProductData> Products;

    bool operator==(const ShopSegmentData&) const = default;
};

}  // namespace Quarro
