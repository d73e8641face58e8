#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Quarro {

// Ids as older versions of the game saved them. Don't adapt them when the game's content changes.
class UpgradeSettings : public Corvane::SDK::Core::ScriptableSettingsModule<UpgradeSettings> {
public:
    static void Describe(Description<UpgradeSettings>& fields);

    // The storage slot with the player's progress on the first stage's map.
    std::string FirstStageProgressId;
    // The currency that counts the first stage's artifact parts.
    int FirstStageArtifactCurrency = 0;
};

}  // namespace Quarro
