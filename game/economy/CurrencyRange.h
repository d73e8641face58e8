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
    // The result can therefore exceed `Max` slightly. Returns `Min` if `Max` isn't higher, or if `Step` is
    // below 1.
    CurrencyAmount GetNext() const;
};

}  // namespace Quarro
