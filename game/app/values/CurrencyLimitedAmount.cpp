/*
 * Changes and compares balances. Each change, whether added or subtracted, ends in `WithChange`,
 * which clamps the new amount and carries the currency and limit over. What varies is the cap: the
 * operators take it from `CapOf`, while `ChangeWithoutLimit` allows anything up to the largest
 * int. Both orderings share one template.
 */
#include "game/app/values/CurrencyLimitedAmount.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "game/app/values/CurrencyEnum.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace Quarro {

namespace {

constexpr int NoLimit = std::numeric_limits<int>::max();

// The sum is a long long, so it can't overflow before it is clamped. `cap` mustn't be below 0, the
// clamp's lower end.
CurrencyLimitedAmount WithChange(const CurrencyLimitedAmount& balance, long long change, int cap) {
    auto amount = static_cast<int>(std::clamp<long long>(balance.Amount + change, 0, cap));
    return {balance.Currency, amount, balance.Limit};
}

int CapOf(const CurrencyLimitedAmount& balance) {
    // An amount above the limit becomes its own cap: at 25 with a limit of 20, adding 5 leaves 25
    // and subtracting 3 gives 22. At 18, adding 5 gives 20.
    return balance.Limit <= 0 ? NoLimit : std::max(balance.Amount, balance.Limit);
}

// `Other` needs a `Currency`, an `Amount` and `ToString`, which both kinds of amount have.
template <class Other>
std::strong_ordering Compare(const CurrencyLimitedAmount& balance, const Other& other) {
    if (balance.Currency != other.Currency)
        throw std::invalid_argument(Format("Unable to compare different currencies {0} and {1}",
                                           balance.ToString(), other.ToString()));
    return balance.Amount <=> other.Amount;
}

}  // namespace

void CurrencyLimitedAmount::Describe(Description<CurrencyLimitedAmount>& fields) {
    fields.Add("Currency", &CurrencyLimitedAmount::Currency)
        .Add("Amount", &CurrencyLimitedAmount::Amount)
        .Add("Limit", &CurrencyLimitedAmount::Limit);
}

CurrencyLimitedAmount CurrencyLimitedAmount::operator+(const CurrencyAmount& change) const {
    return WithChange(*this, change.Amount, CapOf(*this));
}
CurrencyLimitedAmount CurrencyLimitedAmount::operator-(const CurrencyAmount& change) const {
    // Widened first, because the opposite of the smallest int doesn't fit an int.
    return WithChange(*this, -static_cast<long long>(change.Amount), CapOf(*this));
}
CurrencyLimitedAmount CurrencyLimitedAmount::operator+(const CurrencyLimitedAmount& change) const {
    // The cast drops the limit of `change`; the result keeps that of the left operand.
    return *this + static_cast<CurrencyAmount>(change);
}
CurrencyLimitedAmount CurrencyLimitedAmount::operator-(const CurrencyLimitedAmount& change) const {
    return *this - static_cast<CurrencyAmount>(change);
}

CurrencyLimitedAmount CurrencyLimitedAmount::ChangeWithoutLimit(const CurrencyAmount& change) const {
    // The limit stays in the result: 18 of 20 plus 5 becomes 23 of 20, which `+` can't raise
    // further.
    return WithChange(*this, change.Amount, NoLimit);
}

std::strong_ordering CurrencyLimitedAmount::operator<=>(const CurrencyLimitedAmount& other) const {
    return Compare(*this, other);
}
std::strong_ordering CurrencyLimitedAmount::operator<=>(const CurrencyAmount& other) const {
    return Compare(*this, other);
}

std::string CurrencyLimitedAmount::ToString() const {
    return Format("CurrencyLimitedAmount({0}, {1}, {2})", Currency, Amount, Limit);
}

}  // namespace Quarro
