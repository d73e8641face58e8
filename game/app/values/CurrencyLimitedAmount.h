#pragma once

#include "game/app/values/CurrencyAmount.h"

namespace Quarro {

// How much of a currency the player has, and how much he can have.
struct CurrencyLimitedAmount {
    static void Describe(Description<CurrencyLimitedAmount>& fields);

    CurrencyEnum Currency{};
    int Amount = 0;
    // 0 or less means no limit.
    int Limit = 0;

    // The result is clamped between 0 and the limit. An amount that is already above the limit may stay
    // there, but can't grow. The other operand's currency is ignored.
    CurrencyLimitedAmount operator+(const CurrencyAmount& change) const;
    CurrencyLimitedAmount operator-(const CurrencyAmount& change) const;
    CurrencyLimitedAmount operator+(const CurrencyLimitedAmount& change) const;
    CurrencyLimitedAmount operator-(const CurrencyLimitedAmount& change) const;
    // Ignores the limit, but never goes below 0.
    CurrencyLimitedAmount ChangeWithoutLimit(const CurrencyAmount& change) const;
    CurrencyLimitedAmount WithLimit(int limit) const { return {Currency, Amount, limit}; }

    explicit operator CurrencyAmount() const { return {Currency, Amount}; }

    // `<=>` only compares amounts, and throws `std::invalid_argument` if the currencies differ. `==` compares
    // all fields.
    std::strong_ordering operator<=>(const CurrencyLimitedAmount& other) const;
    std::strong_ordering operator<=>(const CurrencyAmount& other) const;
    bool operator==(const CurrencyLimitedAmount&) const = default;

    // "CurrencyLimitedAmount(Energy, 3, 20)", for the log.
    std::string ToString() const;
};

}  // namespace Quarro
