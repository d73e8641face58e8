#pragma once

#include "game/app/values/CurrencyAmount.h"

namespace Quarro {

// What the player has of a currency, and how much he can have.
struct CurrencyLimitedAmount {
    static void Describe(Description<CurrencyLimitedAmount>& fields);

    CurrencyEnum Currency{};
    int Amount = 0;
    // 0 or less: there is no limit.
    int Limit = 0;

    // The amount stays between 0 and the limit; one that is above its limit may stay there. The other's
    // currency plays no part.
    CurrencyLimitedAmount operator+(const CurrencyAmount& change) const;
    CurrencyLimitedAmount operator-(const CurrencyAmount& change) const;
    CurrencyLimitedAmount operator+(const CurrencyLimitedAmount& change) const;
    CurrencyLimitedAmount operator-(const CurrencyLimitedAmount& change) const;
    // Stays above 0 only.
    CurrencyLimitedAmount ChangeWithoutLimit(const CurrencyAmount& change) const;
    CurrencyLimitedAmount WithLimit(int limit) const { return {Currency, Amount, limit}; }

    explicit operator CurrencyAmount() const { return {Currency, Amount}; }

    // By amount. Two currencies can't be compared: throws `std::invalid_argument`.
    std::strong_ordering operator<=>(const CurrencyLimitedAmount& other) const;
    std::strong_ordering operator<=>(const CurrencyAmount& other) const;
    bool operator==(const CurrencyLimitedAmount&) const = default;

    // "CurrencyLimitedAmount(Energy, 3, 20)", for the log.
    std::string ToString() const;
};

}  // namespace Quarro
