#pragma once

#include "engine/flow/Subject.h"
#include "game/level/fog/LightSpotSource.h"

#include <vector>

namespace Quarro {

// The fog of a level, and the lights that clear it. One per level scene.
class IFogManager {
public:
    virtual ~IFogManager() = default;

    // The light clears fog until the subscription ends, and must live at least that long.
    virtual Subscription Register(const LightSpotSource& source) = 0;
    // Sends the lights that currently clear the fog, whenever a light or the view has changed.
    virtual Stream<std::vector<const LightSpotSource*>> LightsUpdated() const = 0;
};

}  // namespace Quarro
