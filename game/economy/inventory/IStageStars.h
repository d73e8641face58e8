#pragma once

#include "engine/flow/Stream.h"
#include "game/app/values/CurrencyLimitedAmount.h"

#include <vector>

namespace Quarro {

// The stars that the player has won. Each map has its own currency for them. The limit of that currency is
// the number of stars on the map.
class IStageStars {
public:
    virtual ~IStageStars() = default;
    // Emits the stars of the current map when it is loaded, and on every change.
    virtual Stream<CurrencyLimitedAmount> Stars() const = 0;
    // The stars of the other maps, each in its own currency, as they were when the current map was loaded.
    virtual Stream<std::vector<CurrencyLimitedAmount>> StarsOfOtherMaps() const = 0;
};

}  // namespace Quarro
