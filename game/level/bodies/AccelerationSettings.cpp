/*
 * Registers the settings as an asset under a fixed path and ties each of its keys to a field.
 */
#include "game/level/bodies/AccelerationSettings.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(AccelerationSettings, "player/settings/Acceleration");

void AccelerationSettings::Describe(Description<AccelerationSettings>& fields) {
    // The keys are strings of their own: renaming a field in the code doesn't rename its key in
    // the asset.
    fields.Add("AirAcceleration", &AccelerationSettings::AirAcceleration)
        .Add("AirDeceleration", &AccelerationSettings::AirDeceleration)
        .Add("NormalFloorAcceleration", &AccelerationSettings::NormalFloorAcceleration)
        .Add("NormalFloorDeceleration", &AccelerationSettings::NormalFloorDeceleration)
        .Add("SlipperyFloorAcceleration", &AccelerationSettings::SlipperyFloorAcceleration)
        .Add("SlipperyFloorDeceleration", &AccelerationSettings::SlipperyFloorDeceleration);
}

}  // namespace Quarro
