#pragma once

#include "engine/flow/Stream.h"
#include "game/app/values/CurrencyLimitedAmount.h"

#include <vector>

namespace Quarro {

// The stars won on the current map, out of all its stars, in the map's own currency.
class IStageStars {
public:
    virtual ~IStageStars() = default;
    // Emits the stars when a map is loaded, and on every change.
    virtual Stream<CurrencyLimitedAmount> Stars() const = 0;
    // The stars of the other maps, each in its own currency, as of when the current map was loaded.
    virtual Stream<std::vector<CurrencyLimitedAmount>> StarsOfOtherMaps() const = 0;
};

}  // namespace Quarro
