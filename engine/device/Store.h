#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Subject.h"

#include <map>
#include <string>
#include <vector>

namespace Engine {

// The numbers are those that the stores use.
NAMED_ENUM(StoreProductType, Consumable = 0, NonConsumable = 1, Subscription = 2)

// Something that is sold for real money, as described to a store.
struct StoreProduct {
    // Our own id. Offers and purchases use it, too.
    std::string Id;
    StoreProductType Type = StoreProductType::Consumable;
    // The product's id in each store, by the store's name, such as "GooglePlay".
    std::map<std::string, std::string> StoreIds;
};

// A product as the store shows it in the player's country.
struct StoreOffer {
    std::string ProductId;
    // As the player reads it: "2.99 €".
    std::string PriceText;
    std::string Title;
    std::string Description;
    std::string CurrencyCode;
    double Price = 0;

    bool operator==(const StoreOffer&) const = default;
};

struct StorePurchase {
    std::string TransactionId;
    std::string ProductId;
};

// The store that the game came from. It reports each purchase again at every start, until the game confirms
// that the player has what he paid for.
class Store {
public:
    virtual ~Store() = default;

    // Called once, after all listeners have subscribed.
    virtual void Initialize(const std::vector<StoreProduct>& products) = 0;
    // Starts a purchase. `Purchased` or `PurchaseFailed` reports the result. The player may take as long as
    // he likes, and the store may never answer.
    virtual void Buy(const std::string& productId) = 0;
    virtual void Confirm(const std::string& transactionId) = 0;

    Subject<std::vector<StoreOffer>> Initialized;
    Subject<> InitializationFailed;
    Subject<StorePurchase> Purchased;
    // Sends the product's id.
    Subject<std::string> PurchaseFailed;
};

}  // namespace Engine
