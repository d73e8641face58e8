#pragma once

#include "game/app/values/CurrencyAmount.h"

namespace Quarro {

// A random amount.
struct CurrencyRange {
    static void Describe(Description<CurrencyRange>& fields);

    CurrencyEnum Currency{};
    int Min = 0;
    int Max = 0;
    int Step = 1;

    // Returns `Min` plus whole steps, rounded to the nearest one, so `Max` is possible too.
    CurrencyAmount GetNext() const;
};

}  // namespace Quarro
