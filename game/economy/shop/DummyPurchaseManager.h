#pragma once

#include "game/economy/shop/IPurchaseManager.h"

namespace Quarro {

// For builds without a store: nothing has a price, and nothing can be bought. Nothing uses this class.
class DummyPurchaseManager : public IPurchaseManager {
public:
    void Begin(Deliver) override {}
    void BuyProduct(const InAppProduct&, std::function<void(PurchaseResult)> onResult) override {
        onResult(PurchaseResult::Fail);
    }
    bool IsLoaded() const override { return true; }
    ReadOnlyProperty<StoreOffer> Metadata(const InAppProduct& product) const override {
        return ReadOnlyProperty(StoreOffer{.ProductId = product.Id, .PriceText = "-"});
    }
};

}  // namespace Quarro
