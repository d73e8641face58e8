#pragma once

#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Detects impacts from a body's last speeds: one that was falling and then stops has hit something.
class ImpactProcessor {
public:
    // `frames` is how many steps it remembers.
    explicit ImpactProcessor(int frames, float gravity = -9.81f);

    // Stores the speed. Returns the height of a fall that reaches the fastest speed stored.
    float Tick(Vector2 velocity);
    void StoreVelocity(Vector2 velocity);
    void Reset() { _count = 0; }

    // The most downward and the most upward speed, or 0 if none is stored.
    float MaxFallVelocity() const;
    float MinFallVelocity() const;
    // How many times faster the fall was at its fastest than at its slowest. Infinite if it has stopped or
    // turned.
    float GetFallDecelerationRatio() const;

    float MaxHorizontalVelocitySigned() const;
    float MinHorizontalVelocitySigned() const;
    float MaxHorizontalVelocityUnsigned() const;
    float GetHorizontalAccelerationRatioUnsigned() const;

private:
    // The newest first.
    std::vector<Vector2> _velocities;
    std::size_t _count = 0;
    float _gravity;
};

}  // namespace Quarro
