#include "game/economy/shop/ShopProductData.h"

#include "engine/data/Describe.h"

namespace Quarro {

void ShopProductData::Describe(Description<ShopProductData>& fields) {
    fields.Add("TemplateId", &ShopProductData::TemplateId)
        .Add("Count", &ShopProductData::Count)
        .Add("RewardType", &ShopProductData::RewardType)
        .Add("CurrencyReward", &ShopProductData::CurrencyReward)
        .Add("BoostReward", &ShopProductData::BoostReward)
        .Add("BonusPercent", &ShopProductData::BonusPercent);
}

ShopProductData ShopProductData::Bought() const {
    ShopProductData bought = *this;
    --bought.Count;
    return bought;
}

int ShopProductData::TotalReward() const {
    CurrencyAmount bonus = CurrencyReward * (static_cast<float>(BonusPercent) / 100);
    return (CurrencyReward + bonus).Amount;
}

void ShopSegmentData::Describe(Description<ShopSegmentData>& fields) {
    fields.Add("id", &ShopSegmentData::SegmentId).Add("prod", &ShopSegmentData::Products);
}

}  // namespace Quarro
