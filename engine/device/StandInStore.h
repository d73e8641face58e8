#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/device/Store.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"

#include <map>

namespace Engine {

// What happens to purchases: they succeed, fail, or are never answered.
NAMED_ENUM(StandInStoreOutcome, Sells, Fails, KeepsSilent)

// Stands in for the store on a machine without one, and takes no money. Purchases stay in a file until they
// are confirmed.
class StandInStore : public Store {
public:
    struct Price {
        static void Describe(Description<Price>& fields);
        std::string Text;
        double Amount = 0;
    };
    struct Options {
        static void Describe(Description<Options>& fields);
        StandInStoreOutcome Outcome = StandInStoreOutcome::Sells;
        float LoadSeconds = 0.5f;
        float BuySeconds = 1;
        std::string CurrencyCode = "EUR";
        // By product id. Products without a price can't be bought.
        std::map<std::string, Price> Prices;
    };
    StandInStore(Options options, std::string file) : _options(std::move(options)), _file(std::move(file)) {}

    void Initialize(const std::vector<StoreProduct>& products) override;
    void Buy(const std::string& productId) override;
    void Confirm(const std::string& transactionId) override;

private:
    Task<> Load(std::vector<StoreProduct> products);
    Task<> Sell(std::string productId);
    void Save() const;

    Options _options;
    std::string _file;
    // From the transaction's id to the product's.
    std::map<std::string, std::string> _unconfirmedPurchases;
    Disposables _disposables;
};

}  // namespace Engine
