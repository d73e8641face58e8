/*
 * Plays a store from its options: a table of prices provides the offers, and timed tasks provide
 * the answers. `Initialize` starts `Load`, which reads the unconfirmed purchases, sends the offers
 * and then reports those purchases again. `Buy` starts `Sell`, which reports a failure or records
 * a purchase and reports that. Selling and confirming both save the list, so a purchase that the
 * game hasn't confirmed comes back at the next start.
 */
#include "engine/device/StandInStore.h"

#include "engine/base/DateTime.h"
#include "engine/base/Log.h"
#include "engine/data/AssetType.h"
#include "engine/data/Describe.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Clocks.h"

namespace Engine {

static const AssetRegistration<StandInStore::Options> registeredStore("stand-ins/Store");

void StandInStore::Price::Describe(Description<Price>& fields) {
    fields.Add("Text", &Price::Text).Add("Amount", &Price::Amount);
}

void StandInStore::Options::Describe(Description<Options>& fields) {
    fields.Add("Outcome", &Options::Outcome)
        .Add("LoadSeconds", &Options::LoadSeconds)
        .Add("BuySeconds", &Options::BuySeconds)
        .Add("CurrencyCode", &Options::CurrencyCode)
        .Add("Prices", &Options::Prices);
}

void StandInStore::Initialize(const std::vector<StoreProduct>& products) {
    _disposables.Run(Load(products), "opening the store");
}

// Takes the list by value, because the coroutine still needs it after the caller's list may be
// gone.
Task<> StandInStore::Load(std::vector<StoreProduct> products) {
    try {
        if (auto text = SafeFile::Read(_file))
            _unconfirmedPurchases = FromJson<decltype(_unconfirmedPurchases)>(Json::Parse(*text));
    } catch (const std::exception& error) {
        Log::Warning("The store has forgotten what it sold: " + std::string(error.what()));
    }
    // A real store never answers within the call.
    co_await Yield();
    co_await Delay(_options.LoadSeconds, TimeKind::Real);
    std::vector<StoreOffer> offers;
    for (const StoreProduct& product : products) {
        auto price = _options.Prices.find(product.Id);
        // A product without a price gets no offer, and `Sell` refuses it as well.
        if (price == _options.Prices.end()) continue;
        offers.push_back({.ProductId = product.Id,
                          .PriceText = price->second.Text,
                          .Title = product.Id,
                          .CurrencyCode = _options.CurrencyCode,
                          .Price = price->second.Amount});
    }
    Initialized.Next(offers);
    // Loop over a copy, because listeners may confirm purchases at once.
    auto purchases = _unconfirmedPurchases;
    for (const auto& [transactionId, productId] : purchases) Purchased.Next({transactionId, productId});
}

void StandInStore::Buy(const std::string& productId) {
    // For `KeepsSilent`, no task is started, so neither `Purchased` nor `PurchaseFailed` is ever
    // sent.
    if (_options.Outcome != StandInStoreOutcome::KeepsSilent)
        _disposables.Run(Sell(productId), "selling something");
}

Task<> StandInStore::Sell(std::string productId) {
    co_await Yield();
    co_await Delay(_options.BuySeconds, TimeKind::Real);
    if (_options.Outcome == StandInStoreOutcome::Fails || !_options.Prices.contains(productId)) {
        PurchaseFailed.Next(productId);
        co_return;
    }
    // The time tells purchases of the same product apart, also across runs: "gems" sold at tick
    // 500 becomes "gems-500".
    std::string transactionId = productId + "-" + std::to_string(DateTime::UtcNow().Ticks);
    _unconfirmedPurchases[transactionId] = productId;
    // Records and saves before reporting. A listener that confirms at once finds the entry, and a
    // crash in between leaves the purchase for the next start.
    Save();
    Purchased.Next({transactionId, productId});
}

void StandInStore::Confirm(const std::string& transactionId) {
    // An id that is unknown or already confirmed erases nothing, so the file is left alone.
    if (_unconfirmedPurchases.erase(transactionId) > 0) Save();
}

void StandInStore::Save() const {
    try {
        SafeFile::Write(_file, ToJson(_unconfirmedPurchases).ToText());
    } catch (const std::exception& error) {
        // The purchases stay in memory, and the next save writes the whole list again.
        Log::Error(error.what());
    }
}

}  // namespace Engine
