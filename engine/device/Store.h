#pragma once

#include "engine/flow/Subject.h"

#include <string>
#include <vector>

namespace Engine {

// Something that is sold for real money, as the store shows it in the player's country.
struct StoreOffer {
    std::string ProductId;
    // As he reads it: "2.99 €".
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

// The store that the game was got from. It tells of every purchase again and again, at each start, until the
// game confirms that the player has what he paid for.
class Store {
public:
    virtual ~Store() = default;

    // Once, when all who listen are there.
    virtual void Initialize(const std::vector<std::string>& productIds) = 0;
    // One at a time. It may take as long as the player likes, and may never be answered.
    virtual void Buy(const std::string& productId) = 0;
    virtual void Confirm(const std::string& transactionId) = 0;

    Subject<std::vector<StoreOffer>> Initialized;
    Subject<> InitializeFailed;
    Subject<StorePurchase> Purchased;
    // The product's id.
    Subject<std::string> PurchaseFailed;
};

}  // namespace Engine
