#pragma once

#include "game/app/databases/IdentifiableScriptable.h"
#include "game/app/values/CurrencyAmount.h"

#include <vector>

namespace Quarro {

// An old place on a world map that the player pays to have dug out.
struct RuinItem : IdentifiableScriptable {
    static void Describe(Description<RuinItem>& fields);

    // How long the digging takes, in seconds.
    int Duration = 10;
    std::vector<CurrencyAmount> Price;
    std::vector<CurrencyAmount> Reward;
};

}  // namespace Quarro
