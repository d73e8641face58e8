#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Quarro {

// What old records speak of: the content of the versions that wrote them. New content does not change it.
class UpgradeSettings : public Corvane::SDK::Core::ScriptableSettingsModule<UpgradeSettings> {
public:
    static void Describe(Description<UpgradeSettings>& fields);

    // The slot of the first stage's map.
    std::string FirstStageProgressId;
    // The currency that counts the first stage's artifact parts.
    int FirstStageArtifactCurrency = 0;
};

}  // namespace Quarro
