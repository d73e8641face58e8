#pragma once

#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Detects impacts from a body's velocity in the last few steps: if it was falling and suddenly stops, it has
// hit something.
class ImpactProcessor {
public:
    // `frames` is the number of steps to remember.
    explicit ImpactProcessor(int frames, float gravity = -9.81f);

    // Stores the velocity in this step. Returns how many cells a body must fall to reach the fastest downward
    // speed that is stored.
    float Tick(Vector2 velocity);
    void StoreVelocity(Vector2 velocity);
    void Reset() { _count = 0; }

    // The lowest and the highest vertical velocity stored, or 0 if there is none. It is negative while
    // falling.
    float MaxFallVelocity() const;
    float MinFallVelocity() const;
    // The fastest fall speed stored, divided by the slowest. Infinite if the body has stopped or bounced.
    float GetFallDecelerationRatio() const;

    float MaxHorizontalVelocitySigned() const;
    float MinHorizontalVelocitySigned() const;
    float MaxHorizontalVelocityUnsigned() const;
    float GetHorizontalAccelerationRatioUnsigned() const;

private:
    // Newest first.
    std::vector<Vector2> _velocities;
    std::size_t _count = 0;
    float _gravity;
};

}  // namespace Quarro
