#pragma once

#include "engine/flow/Operators.h"
#include "game/app/values/CurrencyLimitedAmount.h"

#include <map>

namespace Quarro {

// All balances, to read and watch. The balances must live longer.
class ReadOnlyCurrencyCollection {
public:
    using Balances = std::map<CurrencyEnum, Property<CurrencyLimitedAmount>>;

    explicit ReadOnlyCurrencyCollection(const Balances& balances) : _balances(balances) {}

    bool Contains(CurrencyEnum currency) const { return _balances.contains(currency); }
    // Throws `std::out_of_range` for what is no currency.
    ReadOnlyProperty<CurrencyLimitedAmount> operator[](CurrencyEnum currency) const {
        return _balances.at(currency);
    }
    auto begin() const { return _balances.begin(); }
    auto end() const { return _balances.end(); }

    // Tells each balance once, then each change.
    Stream<CurrencyLimitedAmount> AsStream() const {
        std::vector<Stream<CurrencyLimitedAmount>> streams;
        for (const auto& [currency, balance] : _balances) streams.push_back(balance);
        return Merge(std::move(streams));
    }

private:
    const Balances& _balances;
};

}  // namespace Quarro
