/*
 * Turns templates into offers: `GenerateData` lets the subclass choose a reward, and then find a
 * price for it. `GetPrice` works from a finished offer, so `ShopManager` can also call it for
 * saved offers, which keep their reward but get a new price.
 */
#include "game/economy/shop/ProductTemplates.h"

#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/app/values/InAppProduct.h"
#include "game/content/items/boosts/BoostsDatabase.h"
#include "game/economy/CurrencyExtensions.h"
#include "game/economy/FormulaDatabase.h"

#include <stdexcept>

namespace Quarro {

REGISTER_TYPE(ProductTemplateBase, SoftTemplate, "SoftTemplate");
REGISTER_TYPE(ProductTemplateBase, HardTemplate, "HardTemplate");
REGISTER_TYPE(ProductTemplateBase, VideoTemplate, "VideoTemplate");
REGISTER_TYPE(ProductTemplateBase, InAppTemplate, "InAppTemplate");
REGISTER_TYPE(ProductTemplateBase, BoostTemplate, "BoostTemplate");

static bool IsForSale(CurrencyEnum currency) {
    return currency != CurrencyEnum::Energy && !CurrencyExtensions::IsCraftMaterial(currency);
}

void ProductTemplateBase::Describe(Description<ProductTemplateBase>& fields) {
    fields.Require("Id", &ProductTemplateBase::Id).Add("Weight", &ProductTemplateBase::Weight);
}

ShopProductData ProductTemplateBase::GenerateData() const {
    ShopProductData product{.TemplateId = Id, .Count = 1};
    // The reward must be set before the price, since `GetPrice` may compute the price from it.
    ChooseReward(product);
    product.Price = GetPrice(product);
    return product;
}

void CurrencyTemplate::Describe(Description<CurrencyTemplate>& fields) {
    fields.Include<ProductTemplateBase>().Add("Reward", &CurrencyTemplate::Reward);
}
bool CurrencyTemplate::IsAvailable() const { return IsForSale(Reward.Currency); }
void CurrencyTemplate::ChooseReward(ShopProductData& product) const {
    // Draws the amount once and stores it in the offer, so that the price is found for the same
    // amount that the player gets.
    product.CurrencyReward = Reward.GetNext();
    // An offer without a currency gets the type `None`, which `ShopManager::Buy` refuses to sell.
    product.RewardType =
        Reward.Currency == CurrencyEnum::None ? RewardTypeEnum::None : RewardTypeEnum::Currency;
}

PriceData SoftTemplate::GetPrice(const ShopProductData& product) const {
    return {.Currencies = {FormulaDatabase::Convert(product.CurrencyReward, CurrencyEnum::Gold)}};
}
PriceData HardTemplate::GetPrice(const ShopProductData& product) const {
    return {.Currencies = {FormulaDatabase::Convert(product.CurrencyReward, CurrencyEnum::Crystal)}};
}
PriceData VideoTemplate::GetPrice(const ShopProductData&) const { return {.Type = PriceTypeEnum::Video}; }

void InAppTemplate::BonusStruct::Describe(Description<BonusStruct>& fields) {
    fields.Add("Min", &BonusStruct::Min).Add("Max", &BonusStruct::Max);
}
int InAppTemplate::BonusStruct::GetNext() const {
    // 10 and 13 give 10, 11 or 12. 10 and 10, or 10 and 0, give 10, without asking for a number
    // from an empty range.
    return Min >= Max ? Min : Random::Gameplay().Range(Min, Max);
}

void InAppTemplate::Describe(Description<InAppTemplate>& fields) {
    fields.Include<ProductTemplateBase>()
        .Require("Product", &InAppTemplate::Product)
        .Add("Reward", &InAppTemplate::Reward)
        .Add("BonusPercent", &InAppTemplate::BonusPercent);
}
bool InAppTemplate::IsAvailable() const { return IsForSale(Reward.Currency); }
void InAppTemplate::ChooseReward(ShopProductData& product) const {
    constexpr int PracticallyUnlimited = 1000;
    // `ShopManager` doesn't lower the count after a sale for real money, so the offer stays
    // available until the shop is restocked.
    product.Count = PracticallyUnlimited;
    product.CurrencyReward = Reward;
    product.RewardType =
        Reward.Currency == CurrencyEnum::None ? RewardTypeEnum::None : RewardTypeEnum::Currency;
    product.BonusPercent = BonusPercent.GetNext();
}
PriceData InAppTemplate::GetPrice(const ShopProductData&) const {
    return {.Type = PriceTypeEnum::Real, .Product = Product};
}

void BoostTemplate::Describe(Description<BoostTemplate>& fields) {
    fields.Include<ProductTemplateBase>().Add("Boost", &BoostTemplate::Boost);
}
void BoostTemplate::ChooseReward(ShopProductData& product) const {
    product.RewardType = RewardTypeEnum::Boost;
    product.BoostReward = Boost;
}
PriceData BoostTemplate::GetPrice(const ShopProductData& product) const {
    // Looks up the boost stored in the offer, which differs from `Boost` if the template was
    // changed after the offer was saved. If the type is unknown, `ShopManager` catches the
    // exception and leaves out just this offer.
    auto boost = BoostsDatabase::Instance()->GetItem(product.BoostReward);
    if (!boost) throw std::invalid_argument("there is no boost of type " + EnumText(product.BoostReward));
    return {.Currencies = boost->GetLevelSettings(0).Price()};
}

}  // namespace Quarro
