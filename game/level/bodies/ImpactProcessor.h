#pragma once

#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Detects impacts from a body's latest velocities: if its speed changes suddenly, it has hit the ground or a
// wall.
class ImpactProcessor {
public:
    // Stores the last `velocityCount` velocities.
    explicit ImpactProcessor(int velocityCount, float gravity = -9.81f);

    // Stores the current velocity. Returns how many cells a body must fall to reach the fastest downward
    // speed that is stored.
    float Tick(Vector2 velocity);
    void StoreVelocity(Vector2 velocity);
    void Reset() { _storedCount = 0; }

    // The fastest and the slowest fall stored, as vertical velocities: these are negative while the body
    // falls. 0 if nothing is stored.
    float MaxFallVelocity() const;
    float MinFallVelocity() const;
    // The fastest fall speed stored, divided by the slowest. Infinite if the body has started to fall,
    // stopped, bounced or never moved. 1 if fewer than two velocities are stored.
    float GetFallDecelerationRatio() const;

    float MaxHorizontalVelocitySigned() const;
    float MinHorizontalVelocitySigned() const;
    float MaxHorizontalVelocityUnsigned() const;
    // The factor by which the horizontal speed has changed. A change of direction makes it larger. Infinite
    // if the body has started, stopped or never moved. 1 if fewer than two velocities are stored.
    float GetHorizontalAccelerationRatioUnsigned() const;

private:
    // Newest first.
    std::vector<Vector2> _velocities;
    std::size_t _storedCount = 0;
    float _gravity;
};

}  // namespace Quarro
