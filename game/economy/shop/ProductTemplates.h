#pragma once

#include "game/economy/CurrencyRange.h"
#include "game/economy/shop/ShopProductData.h"

namespace Quarro {

// A template for the shop's offers. Each offer made from it gets its own reward and price.
class ProductTemplateBase {
public:
    static void Describe(Description<ProductTemplateBase>& fields);
    virtual ~ProductTemplateBase() = default;

    // Must never change: saved offers refer to it.
    std::string Id;
    // How likely the template is to be chosen, relative to the others in its group.
    int Weight = 1;

    virtual bool IsAvailable() const { return true; }
    // Creates an offer from the template. Like `GetPrice`, throws if no price can be found.
    ShopProductData GenerateData() const;
    virtual PriceData GetPrice(const ShopProductData& product) const = 0;

protected:
    virtual void ChooseReward(ShopProductData& product) const = 0;
};

// Offers an amount of a currency. The subclasses decide how the player pays for it.
class CurrencyTemplate : public ProductTemplateBase {
public:
    static void Describe(Description<CurrencyTemplate>& fields);

    CurrencyRange Reward;
    // Energy and crafting materials are not for sale.
    bool IsAvailable() const override;

protected:
    void ChooseReward(ShopProductData& product) const override;
};

// Sold for gold.
class SoftTemplate : public CurrencyTemplate {
public:
    PriceData GetPrice(const ShopProductData& product) const override;
};

// Sold for crystals.
class HardTemplate : public CurrencyTemplate {
public:
    PriceData GetPrice(const ShopProductData& product) const override;
};

// Given for watching a video. This can be any currency, even one that isn't for sale.
class VideoTemplate : public CurrencyTemplate {
public:
    bool IsAvailable() const override { return true; }
    PriceData GetPrice(const ShopProductData& product) const override;
};

// An amount of a currency, sold for real money as often as the player likes.
class InAppTemplate : public ProductTemplateBase {
public:
    // A random bonus in percent, from `Min` up to but not including `Max`. If `Max` isn't above `Min`, the
    // bonus is `Min`.
    struct BonusStruct {
        static void Describe(Description<BonusStruct>& fields);
        int Min = 0;
        int Max = 0;
        int GetNext() const;
    };
    static void Describe(Description<InAppTemplate>& fields);

    std::shared_ptr<const InAppProduct> Product;
    CurrencyAmount Reward;
    BonusStruct BonusPercent;

    bool IsAvailable() const override;
    PriceData GetPrice(const ShopProductData& product) const override;

protected:
    void ChooseReward(ShopProductData& product) const override;
};

// A boost, shown with the price of its lowest upgrade level. The boost shop sells it.
class BoostTemplate : public ProductTemplateBase {
public:
    static void Describe(Description<BoostTemplate>& fields);

    BoostTypeEnum Boost = BoostTypeEnum::Dynamite;

    PriceData GetPrice(const ShopProductData& product) const override;

protected:
    void ChooseReward(ShopProductData& product) const override;
};

}  // namespace Quarro
