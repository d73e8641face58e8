/*
 * Draws a random offset above the minimum and snaps it to the nearest step.
 */
#include "game/economy/CurrencyRange.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "game/app/values/CurrencyEnum.h"

#include <cmath>

namespace Quarro {

void CurrencyRange::Describe(Description<CurrencyRange>& fields) {
    fields.Add("Currency", &CurrencyRange::Currency)
        .Add("Min", &CurrencyRange::Min)
        .Add("Max", &CurrencyRange::Max)
        .Add("Step", &CurrencyRange::Step);
}

CurrencyAmount CurrencyRange::GetNext() const {
    if (Min >= Max || Step <= 0) return {Currency, Min};
    int offset = Random::Gameplay().Range(Min, Max) - Min;
    // With `Min` 10, `Max` 20 and `Step` 4, a draw of 17 has the offset 7, which is 1.75 steps, so
    // the result is 10 + 2 * 4 = 18.
    auto steps = static_cast<int>(std::nearbyint(static_cast<float>(offset) / static_cast<float>(Step)));
    return {Currency, Min + steps * Step};
}

}  // namespace Quarro
