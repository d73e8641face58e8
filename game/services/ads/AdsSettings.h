#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Corvane::Ads {

NAMED_ENUM(AdsNetworkEnum, Mediation = 0)

struct MediationPlatformSettings {
    static void Describe(Description<MediationPlatformSettings>& fields);
    std::string AppKey;
    std::string RewardedPlacement;
    // Only for an external build server. Neither the CMake build nor the game reads it.
    std::string AdUnitAppId;
};

class AdsSettings : public SDK::Core::ScriptableSettingsModule<AdsSettings> {
public:
    static void Describe(Description<AdsSettings>& fields);

    AdsNetworkEnum Network = AdsNetworkEnum::Mediation;
    MediationPlatformSettings MediationAndroid;
    MediationPlatformSettings MediationIOS;

    // The settings for Android, whatever the platform.
    const MediationPlatformSettings& Mediation() const { return MediationAndroid; }
};

}  // namespace Corvane::Ads
