#pragma once

#include "game/app/databases/IdentifiableScriptable.h"
#include "game/app/values/CurrencyAmount.h"

#include <vector>

namespace Quarro {

NAMED_ENUM(RoundMethodEnum, Floor = 0, Ceil = 1, Round = 2)

// `In` units of the input currency are worth `Out` units of the output currency.
struct CurrencyFormulaEntry {
    static void Describe(Description<CurrencyFormulaEntry>& fields);

    int In = 0;
    int Out = 0;

    bool operator==(const CurrencyFormulaEntry&) const = default;
};

// An asset with the exchange rate between two currencies, for both directions. Interpolates linearly between
// its entries and clamps beyond them, so they must cover all prices.
struct CurrencyFormula : IdentifiableScriptable {
    static void Describe(Description<CurrencyFormula>& fields);
    void AfterRead(const Json& json);

    CurrencyEnum InputCurrency = NoCurrency;
    CurrencyEnum OutputCurrency = NoCurrency;
    RoundMethodEnum DirectRoundMethod = RoundMethodEnum::Floor;
    RoundMethodEnum ReverseRoundMethod = RoundMethodEnum::Floor;
    // At least one. Both numbers increase from entry to entry.
    std::vector<CurrencyFormulaEntry> Entries;

    // Converts to the other of the two currencies. Throws `std::invalid_argument` for a third one.
    CurrencyAmount Convert(const CurrencyAmount& amount) const;
    CurrencyAmount ConvertDirect(int amount) const;
    CurrencyAmount ConvertReverse(int amount) const;
};

}  // namespace Quarro
