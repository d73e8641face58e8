#pragma once

#include "game/app/values/CurrencyEnum.h"

#include <map>

namespace Quarro {

// The balances that the player last saw, in any scene. App-wide.
struct SeenAmounts {
    std::map<CurrencyEnum, int> ByCurrency;
};

}  // namespace Quarro
