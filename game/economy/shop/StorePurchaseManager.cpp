#include "game/economy/shop/StorePurchaseManager.h"

#include "engine/base/Decimal.h"
#include "engine/base/Log.h"
#include "game/content/items/InAppDatabase.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/services/analytics/AnalyticsEvent.h"

namespace Quarro {

void StorePurchaseManager::Construct(Store& store, InventoryManager& inventory) {
    _store = &store;
    _inventory = &inventory;
    for (const auto& product : InAppDatabase::Instance()->GetAll())
        _offers[product->Id].Set({product->Id, "-"});
    store.Initialized.Subscribe([this](const std::vector<StoreOffer>& offers) { ReceiveOffers(offers); })
        .AddTo(_disposables);
    store.InitializationFailed.Subscribe([] { Log::Error("IAP Init failed"); }).AddTo(_disposables);
    store.Purchased
        .Subscribe([this](const StorePurchase& purchase) {
            _disposables.Run(DeliverAndConfirm(purchase), "delivering a purchase");
        })
        .AddTo(_disposables);
    store.PurchaseFailed
        .Subscribe([this](const std::string& productId) {
            Log::Warning("IAP purchase failed: " + productId);
            ReportResult(productId, PurchaseResult::Fail);
        })
        .AddTo(_disposables);
}

void StorePurchaseManager::Begin(Deliver deliver) {
    _deliver = std::move(deliver);
    std::vector<StoreProduct> products;
    for (const auto& product : InAppDatabase::Instance()->GetAll()) {
        StoreProduct& storeProduct = products.emplace_back(product->Id, product->ProductType);
        for (const auto& [platform, name] : product->Names) storeProduct.StoreIds[EnumText(platform)] = name;
    }
    _store->Initialize(products);
}

void StorePurchaseManager::ReceiveOffers(const std::vector<StoreOffer>& offers) {
    _isLoaded = true;
    for (const StoreOffer& offer : offers) {
        auto found = _offers.find(offer.ProductId);
        if (found == _offers.end()) {
            Log::Error("Product not found: " + offer.ProductId);
        } else {
            found->second.Set(offer);
        }
    }
}

ReadOnlyProperty<StoreOffer> StorePurchaseManager::Metadata(const InAppProduct& product) const {
    return _offers[product.Id];
}

void StorePurchaseManager::BuyProduct(const InAppProduct& product,
                                      std::function<void(PurchaseResult)> onResult) {
    if (!_isLoaded) return onResult(PurchaseResult::Fail);
    _pendingProductId = product.Id;
    _onResult = std::move(onResult);
    _store->Buy(product.Id);
}

Task<> StorePurchaseManager::DeliverAndConfirm(StorePurchase purchase) {
    co_await _inventory->GetModelAsync();
    std::string deal = "Purchase " + purchase.TransactionId;
    const bool isNew = !_inventory->Deals().contains(deal);
    bool isDelivered = !isNew;
    if (isNew) {
        auto product = InAppDatabase::Instance()->Get(purchase.ProductId);
        if (!product) Log::Error("Product not found: " + purchase.ProductId);
        isDelivered = product && _deliver(*product);
    }
    // Don't confirm the purchase before it is delivered and saved. Until it is confirmed, the store reports
    // it again at each start.
    if (!isDelivered || !co_await _inventory->OpenDeal(deal)) {
        ReportResult(purchase.ProductId, PurchaseResult::Delayed);
        co_return;
    }
    if (isNew) {
        StoreOffer offer = _offers[purchase.ProductId].Value();
        Corvane::Analytics::AnalyticsEvent::Payment(purchase.TransactionId, purchase.ProductId,
                                                    Decimal::FromDouble(offer.Price), offer.CurrencyCode);
    }
    // Don't finish the deal: its note must stay in the inventory for good. If this confirmation gets lost,
    // the store reports the purchase again, and only the note prevents a second delivery.
    _store->Confirm(purchase.TransactionId);
    ReportResult(purchase.ProductId, PurchaseResult::Success);
}

void StorePurchaseManager::ReportResult(const std::string& productId, PurchaseResult result) {
    // The purchase may be from an earlier run, with nobody waiting for the result.
    if (productId != _pendingProductId) return;
    _pendingProductId.clear();
    if (auto onResult = std::exchange(_onResult, nullptr)) onResult(result);
}

}  // namespace Quarro
