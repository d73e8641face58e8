#pragma once

#include "engine/flow/Operators.h"
#include "game/app/values/CurrencyLimitedAmount.h"

#include <map>

namespace Quarro {

// A read-only view of all balances. The balances must outlive the view.
class ReadOnlyCurrencyCollection {
public:
    using Balances = std::map<CurrencyEnum, Property<CurrencyLimitedAmount>>;

    explicit ReadOnlyCurrencyCollection(const Balances& balances) : _balances(balances) {}

    bool Contains(CurrencyEnum currency) const { return _balances.contains(currency); }
    // Throws `std::out_of_range` if there is no such currency.
    ReadOnlyProperty<CurrencyLimitedAmount> operator[](CurrencyEnum currency) const {
        return _balances.at(currency);
    }
    auto begin() const { return _balances.begin(); }
    auto end() const { return _balances.end(); }

    // Emits each balance once, then every change.
    Stream<CurrencyLimitedAmount> AsStream() const {
        std::vector<Stream<CurrencyLimitedAmount>> streams;
        for (const auto& [currency, balance] : _balances) streams.push_back(balance);
        return Merge(std::move(streams));
    }

private:
    const Balances& _balances;
};

}  // namespace Quarro
