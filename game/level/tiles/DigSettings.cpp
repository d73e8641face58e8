/*
 * Registers the digging settings as an asset under their resource path and ties the names in its
 * data to the members.
 */
#include "game/level/tiles/DigSettings.h"

namespace Quarro {

REGISTER_ASSET(DigSettings, DigSettings::GetResourcePath());

void DigSettings::Describe(Description<DigSettings>& fields) {
    fields.Add("DigVelocity", &DigSettings::DigVelocity)
        .Add("DigPreparationDelay", &DigSettings::DigPreparationDelay)
        .Add("SidePreparationDelay", &DigSettings::SidePreparationDelay);
}

}  // namespace Quarro
