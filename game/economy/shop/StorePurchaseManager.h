#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/economy/shop/IPurchaseManager.h"

#include <map>

namespace Quarro {

class InventoryManager;

// Sells products through the device's store. A purchase is confirmed to the store only once it is delivered
// and saved. If the confirmation gets lost, the store reports the purchase again at the next start. A
// permanent note in the inventory then prevents a second delivery. App-wide.
class StorePurchaseManager : public IPurchaseManager {
public:
    void Construct(Store& store, InventoryManager& inventory);

    void Begin(Deliver deliver) override;
    void BuyProduct(const InAppProduct& product, std::function<void(PurchaseResult)> onResult) override;
    bool IsLoaded() const override { return _isLoaded; }
    ReadOnlyProperty<StoreOffer> Metadata(const InAppProduct& product) const override;

private:
    void ReceiveOffers(const std::vector<StoreOffer>& offers);
    Task<> DeliverAndConfirm(StorePurchase purchase);
    void ReportResult(const std::string& productId, PurchaseResult result);

    Store* _store = nullptr;
    InventoryManager* _inventory = nullptr;
    Deliver _deliver;
    bool _isLoaded = false;
    // By product id.
    mutable std::map<std::string, Property<StoreOffer>> _offers;
    // The id of the product being bought, and the callback for the result.
    std::string _pendingProductId;
    std::function<void(PurchaseResult)> _onResult;
    Disposables _disposables;
};

}  // namespace Quarro
