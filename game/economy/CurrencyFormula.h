#pragma once

#include "game/app/databases/IdentifiableScriptable.h"
#include "game/app/values/CurrencyAmount.h"

#include <vector>

namespace Quarro {

NAMED_ENUM(RoundMethodEnum, Floor = 0, Ceil = 1, Round = 2)

// So much of the input is worth so much of the output.
struct CurrencyFormulaEntry {
    static void Describe(Description<CurrencyFormulaEntry>& fields);

    int In = 0;
    int Out = 0;

    bool operator==(const CurrencyFormulaEntry&) const = default;
};

// What one currency is worth in another, both ways: a line through its entries. Beyond them it stays at the
// last, so they must reach as far as prices do. An asset.
struct CurrencyFormula : IdentifiableScriptable {
    static void Describe(Description<CurrencyFormula>& fields);
    void AfterRead(const Json& json);

    CurrencyEnum InputCurrency = NoCurrency;
    CurrencyEnum OutputCurrency = NoCurrency;
    RoundMethodEnum DirectRoundMethod = RoundMethodEnum::Floor;
    RoundMethodEnum ReverseRoundMethod = RoundMethodEnum::Floor;
    // At least one. Both numbers grow from entry to entry.
    std::vector<CurrencyFormulaEntry> Entries;

    // Into the other of its two currencies. Throws `std::invalid_argument` for a third one.
    CurrencyAmount Convert(const CurrencyAmount& amount) const;
    CurrencyAmount ConvertDirect(int amount) const;
    CurrencyAmount ConvertReverse(int amount) const;
};

}  // namespace Quarro
