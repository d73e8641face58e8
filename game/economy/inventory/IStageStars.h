#pragma once

#include "engine/flow/Stream.h"
#include "game/app/values/CurrencyLimitedAmount.h"

#include <vector>

namespace Quarro {

// The stars that were won on the map that is played, in its own currency, of all that there are.
class IStageStars {
public:
    virtual ~IStageStars() = default;
    // Tells them when a map is there, and at each change.
    virtual Stream<CurrencyLimitedAmount> Stars() const = 0;
    // Those of the other maps, each in its own, as they were when this one was loaded.
    virtual Stream<std::vector<CurrencyLimitedAmount>> StarsElsewhere() const = 0;
};

}  // namespace Quarro
