#pragma once

#include "game/economy/CurrencyRange.h"
#include "game/economy/shop/ShopProductData.h"

namespace Quarro {

// Something that the shop can offer. What exactly, and for how much, is drawn anew each time.
class ProductTemplateBase {
public:
    static void Describe(Description<ProductTemplateBase>& fields);
    virtual ~ProductTemplateBase() = default;

    // Never changes: saved offers know it by that.
    std::string Id;
    // How likely it is drawn, beside the others of its group.
    int Weight = 1;

    virtual bool IsAvailable() const { return true; }
    // Throw if there is no way to the price.
    ShopProductData GenerateData() const;
    virtual PriceData GetPrice(const ShopProductData& product) const = 0;

protected:
    virtual void Draw(ShopProductData& product) const = 0;
};

// So much of a currency.
class CurrencyTemplate : public ProductTemplateBase {
public:
    static void Describe(Description<CurrencyTemplate>& fields);

    CurrencyRange Reward;
    // Energy and what things are made of are not for sale.
    bool IsAvailable() const override;

protected:
    void Draw(ShopProductData& product) const override;
};

// For gold.
class SoftTemplate : public CurrencyTemplate {
public:
    PriceData GetPrice(const ShopProductData& product) const override;
};

// For crystals.
class HardTemplate : public CurrencyTemplate {
public:
    PriceData GetPrice(const ShopProductData& product) const override;
};

// For watching a video.
class VideoTemplate : public CurrencyTemplate {
public:
    bool IsAvailable() const override { return true; }
    PriceData GetPrice(const ShopProductData& product) const override;
};

// For real money, as often as one likes.
class InAppTemplate : public ProductTemplateBase {
public:
    // The end itself is never drawn, unless both are the same.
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
    void Draw(ShopProductData& product) const override;
};

// A boost, for its own price.
class BoostTemplate : public ProductTemplateBase {
public:
    static void Describe(Description<BoostTemplate>& fields);

    BoostTypeEnum Boost = BoostTypeEnum::Dynamite;

    PriceData GetPrice(const ShopProductData& product) const override;

protected:
    void Draw(ShopProductData& product) const override;
};

}  // namespace Quarro
