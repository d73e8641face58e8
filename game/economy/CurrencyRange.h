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

    // Returns `Min` plus a random number of steps. If `Max` isn't a whole number of steps above `Min`, the
    // result can slightly exceed it.
    CurrencyAmount GetNext() const;
};

}  // namespace Quarro
