#pragma once

#include "game/app/values/CurrencyAmount.h"

namespace Quarro {

// The range of a random amount of currency.
struct CurrencyRange {
    static void Describe(Description<CurrencyRange>& fields);

    CurrencyEnum Currency{};
    int Min = 0;
    int Max = 0;
    int Step = 1;

    // Picks a random number from `Min` to `Max` - 1, then rounds it to a whole number of steps above `Min`.
    // So the result can slightly exceed `Max`, but with a `Step` of 1 it is always below `Max`.
    CurrencyAmount GetNext() const;
};

}  // namespace Quarro
