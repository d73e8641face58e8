#pragma once

#include "game/app/values/CurrencyAmount.h"

namespace Quarro {

// An amount that is drawn by chance.
struct CurrencyRange {
    static void Describe(Description<CurrencyRange>& fields);

    CurrencyEnum Currency{};
    int Min = 0;
    int Max = 0;
    int Step = 1;

    // Whole steps above `Min`. The nearest one counts, so it can be `Max` too.
    CurrencyAmount GetNext() const;
};

}  // namespace Quarro
