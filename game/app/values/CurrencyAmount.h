#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <compare>
#include <string>

namespace Quarro {

// Only declared here, so that adding a currency recompiles few files. Include `CurrencyEnum.h` for the values
// and their names.
enum class CurrencyEnum : int;
inline constexpr CurrencyEnum NoCurrency{-1};

// An amount of one currency: a price, a reward, a shortfall. May be negative. Results that don't fit an int
// are clamped.
struct CurrencyAmount {
    static void Describe(Description<CurrencyAmount>& fields);

    // Energy unless set.
    CurrencyEnum Currency{};
    int Amount = 0;

    static CurrencyAmount Gold(int amount);
    static CurrencyAmount Crystal(int amount);
    static CurrencyAmount Energy(int amount);
    static CurrencyAmount Time(int amount);

    // Adding, subtracting or ordering different currencies throws `std::invalid_argument`.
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
