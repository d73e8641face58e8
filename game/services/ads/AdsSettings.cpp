#include "game/services/ads/AdsSettings.h"

#include "engine/data/AssetField.h"

namespace Corvane::Ads {

void MediationPlatformSettings::Describe(Description<MediationPlatformSettings>& fields) {
    fields.Add("AppKey", &MediationPlatformSettings::AppKey)
        .Add("RewardedPlacement", &MediationPlatformSettings::RewardedPlacement)
        .Add("AdUnitAppId", &MediationPlatformSettings::AdUnitAppId);
}

void AdsSettings::Describe(Description<AdsSettings>& fields) {
    fields.Add("Network", &AdsSettings::Network)
        .Add("MediationAndroid", &AdsSettings::MediationAndroid)
        .Add("MediationIOS", &AdsSettings::MediationIOS);
}

std::shared_ptr<const AdsSettings> AdsSettings::Instance() {
    return Assets::Current().Load<AdsSettings>("Settings/Corvane.Ads.AdsSettings");
}

}  // namespace Corvane::Ads
