/*
 * Converts whole amounts by looking them up in a table of matching pairs. `Convert` picks the
 * direction by the currency of the amount, and both directions share `Interpolate`: one searches
 * by `In` and reads `Out`, the other swaps the two, each with its own rounding method. `AfterRead`
 * must have accepted the entries first, since the lookup is a binary search that also takes the
 * first entry for granted.
 */
#include "game/economy/CurrencyFormula.h"

#include "engine/data/AssetType.h"
#include "engine/data/DataError.h"
#include "game/app/values/CurrencyEnum.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace Quarro {

REGISTER_ASSET(CurrencyFormula, "items/formulas");

namespace {

using EntryMember = int CurrencyFormulaEntry::*;

float Round(float value, RoundMethodEnum method) {
    switch (method) {
        case RoundMethodEnum::Floor:
            return std::floor(value);
        case RoundMethodEnum::Ceil:
            return std::ceil(value);
        // In the default rounding mode halves go to the even neighbour: 2.5 becomes 2, but 3.5
        // becomes 4.
        case RoundMethodEnum::Round:
            return std::nearbyint(value);
    }
    return 0;
}

// Interpolates in single precision: double precision could change the game's prices.
int Interpolate(const std::vector<CurrencyFormulaEntry>& entries, EntryMember from, EntryMember to,
                int amount, RoundMethodEnum method) {
    // Finds the first entry that isn't below `amount`. With the entries 10 -> 100 and 20 -> 300,
    // an amount of 5 stops at the first and gives 100, and 25 runs past the last and gives 300.
    auto high = std::ranges::lower_bound(entries, amount, {}, from);
    if (high == entries.begin()) return entries.front().*to;
    if (high == entries.end()) return entries.back().*to;
    // Return exact entries as they are: rounding errors in the interpolation could change them.
    if ((*high).*from == amount) return (*high).*to;
    auto low = high - 1;
    auto toFloat = [](int whole) { return static_cast<float>(whole); };
    // Here `low` is below `amount` and `high` above it. For 15 in the example the slope is 200 /
    // 10 = 20, so the value is 5 * 20 + 100 = 200.
    float slope =
        (toFloat((*high).*to) - toFloat((*low).*to)) / (toFloat((*high).*from) - toFloat((*low).*from));
    float value = (toFloat(amount) - toFloat((*low).*from)) * slope + toFloat((*low).*to);
    return static_cast<int>(Round(value, method));
}

}  // namespace

void CurrencyFormulaEntry::Describe(Description<CurrencyFormulaEntry>& fields) {
    fields.Add("In", &CurrencyFormulaEntry::In).Add("Out", &CurrencyFormulaEntry::Out);
}

void CurrencyFormula::Describe(Description<CurrencyFormula>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("InputCurrency", &CurrencyFormula::InputCurrency)
        .Add("OutputCurrency", &CurrencyFormula::OutputCurrency)
        .Add("DirectRoundMethod", &CurrencyFormula::DirectRoundMethod)
        .Add("ReverseRoundMethod", &CurrencyFormula::ReverseRoundMethod)
        .Require("Entries", &CurrencyFormula::Entries);
}

void CurrencyFormula::AfterRead(const Json&) {
    // Equal neighbours are refused too. `Out` must increase as well as `In`, because the reverse
    // conversion searches by it.
    auto doesNotIncrease = [](const CurrencyFormulaEntry& a, const CurrencyFormulaEntry& b) {
        return b.In <= a.In || b.Out <= a.Out;
    };
    if (Entries.empty()) throw DataError("it has no entries");
    if (std::ranges::adjacent_find(Entries, doesNotIncrease) != Entries.end())
        throw DataError("\"In\" and \"Out\" must both increase from entry to entry");
}

CurrencyAmount CurrencyFormula::Convert(const CurrencyAmount& amount) const {
    if (amount.Currency == InputCurrency) return ConvertDirect(amount.Amount);
    if (amount.Currency == OutputCurrency) return ConvertReverse(amount.Amount);
    throw std::invalid_argument("Invalid currency, can't convert: " + EnumText(amount.Currency));
}

CurrencyAmount CurrencyFormula::ConvertDirect(int amount) const {
    return {OutputCurrency, Interpolate(Entries, &CurrencyFormulaEntry::In, &CurrencyFormulaEntry::Out,
                                        amount, DirectRoundMethod)};
}

// With 10 -> 100 and 20 -> 300, 150 maps back to 12.5, which `Floor` makes 12 and `Ceil` 13.
// Converting 12 forward again gives 140, so a round trip can change the amount.
CurrencyAmount CurrencyFormula::ConvertReverse(int amount) const {
    return {InputCurrency, Interpolate(Entries, &CurrencyFormulaEntry::Out, &CurrencyFormulaEntry::In, amount,
                                       ReverseRoundMethod)};
}

}  // namespace Quarro
