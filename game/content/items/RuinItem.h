#pragma once

#include "game/app/databases/IdentifiableScriptable.h"
#include "game/app/values/CurrencyAmount.h"

#include <vector>

namespace Quarro {

// A ruin on a world map. The player pays for digging it out, and gets a reward when that is done.
struct RuinItem : IdentifiableScriptable {
    static void Describe(Description<RuinItem>& fields);

    // How long the digging takes, in seconds.
    int Duration = 10;
    std::vector<CurrencyAmount> Price;
    std::vector<CurrencyAmount> Reward;
};

}  // namespace Quarro
