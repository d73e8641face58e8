#pragma once

#include "game/app/values/CurrencyAmount.h"

namespace Quarro {

// A random amount of a currency, between `Min` and `Max`, in steps of `Step`.
struct CurrencyRange {
    static void Describe(Description<CurrencyRange>& fields);

    CurrencyEnum Currency{};
    int Min = 0;
    int Max = 0;
    int Step = 1;

    // Returns `Min` plus a random number of steps. The amount drawn is below `Max`, but is then rounded to
    // the nearest step, which may be `Max` or a little more.
    CurrencyAmount GetNext() const;
};

}  // namespace Quarro
