#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/economy/shop/IPurchaseManager.h"

#include <map>

namespace Quarro {

class InventoryManager;

// What is bought is first given and saved, and only then confirmed to the store. Until then the store tells
// of it again at each start; a note in the inventory, which stays, says whether the player has it already.
// App-wide.
class StorePurchaseManager : public IPurchaseManager {
public:
    void Construct(Store& store, InventoryManager& inventory);

    void Begin(Deliver deliver) override;
    void BuyProduct(const InAppProduct& product, std::function<void(PurchaseResult)> onResult) override;
    bool IsLoaded() const override { return _isLoaded; }
    ReadOnlyProperty<StoreOffer> Metadata(const InAppProduct& product) const override;

private:
    void Open(const std::vector<StoreOffer>& offers);
    Task<> Settle(StorePurchase purchase);
    void Report(const std::string& productId, PurchaseResult result);

    Store* _store = nullptr;
    InventoryManager* _inventory = nullptr;
    Deliver _deliver;
    bool _isLoaded = false;
    // By the products' ids.
    mutable std::map<std::string, Property<StoreOffer>> _offers;
    // What is being bought, and who waits for it.
    std::string _buying;
    std::function<void(PurchaseResult)> _onResult;
    Disposables _disposables;
};

}  // namespace Quarro
