/*
 * Registers the advertisement settings as an asset and names the fields that its data fills: the
 * network, and one block of mediation settings each for Android and iOS, both described by the
 * same function.
 */
#include "game/services/ads/AdsSettings.h"

namespace Corvane::Ads {

REGISTER_ASSET(AdsSettings, AdsSettings::GetResourcePath());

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

}  // namespace Corvane::Ads
