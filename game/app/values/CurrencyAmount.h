#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <compare>
#include <string>

namespace Quarro {

// Headers only hand currencies on, so that a new one rebuilds little: whoever names one, or wants its name,
// includes `CurrencyEnum.h`.
enum class CurrencyEnum : int;
inline constexpr CurrencyEnum NoCurrency{-1};

// So much of one currency: a price, a reward, what is missing. May be below 0. Results that a number can't
// hold stay at the nearest that it can.
struct CurrencyAmount {
    static void Describe(Description<CurrencyAmount>& fields);

    // Energy unless set.
    CurrencyEnum Currency{};
    int Amount = 0;

    static CurrencyAmount Gold(int amount);
    static CurrencyAmount Crystal(int amount);
    static CurrencyAmount Energy(int amount);
    static CurrencyAmount Time(int amount);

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
