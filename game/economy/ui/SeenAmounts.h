#pragma once

#include "game/app/values/CurrencyEnum.h"

#include <map>

namespace Quarro {

// What the player has last seen in his purse, in whatever scene that was. App-wide.
struct SeenAmounts {
    std::map<CurrencyEnum, int> Of;
};

}  // namespace Quarro
