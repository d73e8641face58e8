/*
 * Holds pairs of acceleration and deceleration for the air, normal floors and slippery floors, and
 * picks the floor's pair by the platform's options.
 */
#pragma once

#include "engine/data/Description.h"
#include "game/level/bodies/PlatformOptionsEnum.h"

namespace Quarro {

// How quickly Pelko gains and loses speed, in cells per second squared. An asset.
struct AccelerationSettings {
    static void Describe(Description<AccelerationSettings>& fields);

    float AirAcceleration = 20;
    float AirDeceleration = 20;
    float NormalFloorAcceleration = 25;
    float NormalFloorDeceleration = 25;
    float SlipperyFloorAcceleration = 2;
    // By default, a speed of 5 takes 10 seconds to fade on a slippery floor, but 0.2 seconds on a
    // normal one.
    float SlipperyFloorDeceleration = 0.5f;

    float GetAirAcceleration() const { return AirAcceleration; }
    float GetAirDeceleration() const { return AirDeceleration; }
    // Of the options, only slipperiness matters here.
    float GetFloorAcceleration(PlatformOptionsEnum options) const {
        return IsSlipperyFloor(options) ? SlipperyFloorAcceleration : NormalFloorAcceleration;
    }
    float GetFloorDeceleration(PlatformOptionsEnum options) const {
        return IsSlipperyFloor(options) ? SlipperyFloorDeceleration : NormalFloorDeceleration;
    }
};

}  // namespace Quarro
