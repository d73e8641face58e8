#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Quarro {

// What old records refer to: the content of the versions that wrote them. New content doesn't change it.
class UpgradeSettings : public Corvane::SDK::Core::ScriptableSettingsModule<UpgradeSettings> {
public:
    static void Describe(Description<UpgradeSettings>& fields);

    // The storage slot of the first stage's map.
    std::string FirstStageProgressId;
    // The currency that counts the first stage's artifact parts.
    int FirstStageArtifactCurrency = 0;
};

}  // namespace Quarro
