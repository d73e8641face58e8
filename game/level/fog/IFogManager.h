#pragma once

#include "engine/flow/Subject.h"
#include "game/level/fog/LightSpotSource.h"

#include <vector>

namespace Quarro {

// The darkness of a level, which lights open. One for each scene with levels.
class IFogManager {
public:
    virtual ~IFogManager() = default;

    // The light counts until the subscription ends, and lives at least as long.
    virtual Subscription Register(const LightSpotSource& source) = 0;
    // Those that are in the picture, whenever something about them has changed.
    virtual Stream<std::vector<const LightSpotSource*>> LightsUpdated() const = 0;
};

}  // namespace Quarro
