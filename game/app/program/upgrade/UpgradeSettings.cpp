/*
 * Registers the settings asset under its resource path and maps its two named fields to the
 * members upgrade steps read.
 */
#include "game/app/program/upgrade/UpgradeSettings.h"

namespace Quarro {

REGISTER_ASSET(UpgradeSettings, UpgradeSettings::GetResourcePath());

void UpgradeSettings::Describe(Description<UpgradeSettings>& fields) {
    fields.Add("FirstStageProgressId", &UpgradeSettings::FirstStageProgressId)
        .Add("FirstStageArtifactCurrency", &UpgradeSettings::FirstStageArtifactCurrency);
}

}  // namespace Quarro
