/*
 * Registers the settings of explosions. Damage and push have separate ranges: by default, damage
 * reaches 1 cell, while the push fades out at 2.
 */
#include "game/content/items/ExplosiveSettings.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(ExplosiveSettings, "items/explosives");

void ExplosiveSettings::Describe(Description<ExplosiveSettings>& fields) {
    fields.Add("DamageDistance", &ExplosiveSettings::DamageDistance)
        .Add("ExternalPushVelocity", &ExplosiveSettings::ExternalPushVelocity);
}

}  // namespace Quarro
