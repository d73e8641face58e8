/*
 * Does arithmetic and ordering on amounts of a single currency. Sums and whole products are
 * computed as long long, fractional ones as float, and then pass through one clamp to int, so that
 * they stop at its ends instead of overflowing. Operators that take a second amount check the
 * currencies before they touch the numbers.
 */
#include "game/app/values/CurrencyAmount.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "game/app/values/CurrencyEnum.h"

#include <cmath>
#include <limits>
#include <stdexcept>

namespace Quarro {

// The header can't see the enum's values, so it relies on -1 meaning `None` and on zero meaning
// `Energy`. If the enum is renumbered, the build stops here.
static_assert(NoCurrency == CurrencyEnum::None && CurrencyEnum{} == CurrencyEnum::Energy);

namespace {

// For example, 2147483647 + 1 arrives as 2147483648 and leaves as 2147483647.
int Saturate(long long amount) {
    return static_cast<int>(
        std::clamp<long long>(amount, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

void RequireSameCurrency(const CurrencyAmount& a, const CurrencyAmount& b) {
    if (a.Currency != b.Currency)
        throw std::invalid_argument(
            Format("Unable to combine different currencies {0} and {1}", a.ToString(), b.ToString()));
}

}  // namespace

void CurrencyAmount::Describe(Description<CurrencyAmount>& fields) {
    fields.Add("Currency", &CurrencyAmount::Currency).Add("Amount", &CurrencyAmount::Amount);
}

CurrencyAmount CurrencyAmount::Gold(int amount) { return {CurrencyEnum::Gold, amount}; }
CurrencyAmount CurrencyAmount::Crystal(int amount) { return {CurrencyEnum::Crystal, amount}; }
CurrencyAmount CurrencyAmount::Energy(int amount) { return {CurrencyEnum::Energy, amount}; }
CurrencyAmount CurrencyAmount::Time(int amount) { return {CurrencyEnum::Time, amount}; }

CurrencyAmount CurrencyAmount::operator+(const CurrencyAmount& other) const {
    RequireSameCurrency(*this, other);
    return {Currency, Saturate(static_cast<long long>(Amount) + other.Amount)};
}

CurrencyAmount CurrencyAmount::operator-(const CurrencyAmount& other) const {
    RequireSameCurrency(*this, other);
    // The currencies match by now, so only the number is passed on.
    return *this - other.Amount;
}

CurrencyAmount CurrencyAmount::operator-(int amount) const {
    return {Currency, Saturate(static_cast<long long>(Amount) - amount)};
}

CurrencyAmount CurrencyAmount::operator-() const {
    // Widened before it is negated, because the opposite of the smallest int, 2147483648, doesn't
    // fit an int. It is clamped to 2147483647.
    return {Currency, Saturate(-static_cast<long long>(Amount))};
}

CurrencyAmount CurrencyAmount::operator*(int factor) const {
    return {Currency, Saturate(static_cast<long long>(Amount) * factor)};
}

CurrencyAmount CurrencyAmount::operator*(float factor) const {
    // Clamped first, because a product far beyond int's range may not fit a long long either.
    float product = std::floor(static_cast<float>(Amount) * factor);
    return {Currency, Saturate(static_cast<long long>(std::clamp(product, -1e18f, 1e18f)))};
}

// Unlike `==`, which simply finds amounts of different currencies unequal, ordering them has no
// sensible answer and throws.
std::strong_ordering CurrencyAmount::operator<=>(const CurrencyAmount& other) const {
    if (Currency != other.Currency)
        throw std::invalid_argument(
            Format("Unable to compare different currencies {0} and {1}", ToString(), other.ToString()));
    return Amount <=> other.Amount;
}

std::string CurrencyAmount::ToString() const { return Format("CurrencyAmount({0}, {1})", Currency, Amount); }

}  // namespace Quarro
