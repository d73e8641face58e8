#pragma once

#include "engine/data/Description.h"
#include "game/app/values/CurrencyEnum.h"

#include <compare>
#include <string>

namespace Quarro {

// So much of one currency: a price, a reward, what is missing. May be below 0. Results that a number can't
// hold stay at the nearest that it can.
struct CurrencyAmount {
    static void Describe(Description<CurrencyAmount>& fields);

    CurrencyEnum Currency = CurrencyEnum::Energy;
    int Amount = 0;

    static constexpr CurrencyAmount Gold(int amount) { return {CurrencyEnum::Gold, amount}; }
    static constexpr CurrencyAmount Crystal(int amount) { return {CurrencyEnum::Crystal, amount}; }
    static constexpr CurrencyAmount Energy(int amount) { return {CurrencyEnum::Energy, amount}; }
    static constexpr CurrencyAmount Time(int amount) { return {CurrencyEnum::Time, amount}; }

    // Two currencies can neither be added nor compared: throws `std::invalid_argument`.
    CurrencyAmount operator+(const CurrencyAmount& other) const;
    CurrencyAmount operator-(const CurrencyAmount& other) const;
    std::strong_ordering operator<=>(const CurrencyAmount& other) const;
    bool operator==(const CurrencyAmount&) const = default;

    CurrencyAmount operator-(int amount) const;
    CurrencyAmount operator-() const;
    CurrencyAmount operator*(int factor) const;
    // Rounds down.
    CurrencyAmount operator*(float factor) const;

    // "CurrencyAmount(Gold, 5)", for the log.
    std::string ToString() const;
};

}  // namespace Quarro
