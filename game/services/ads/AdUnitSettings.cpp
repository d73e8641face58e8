/*
 * Registers the ad unit ids as an asset and names the fields that its data fills, level by level:
 * the settings hold one block per platform, and each block holds a list of named placements. An
 * interstitial's unit id is looked up by placement name within one platform's block.
 */
#include "game/services/ads/AdUnitSettings.h"

#include <algorithm>

namespace Corvane::SDK::AdUnits {

REGISTER_ASSET(AdUnitSettings, AdUnitSettings::GetResourcePath());

// Compares names exactly and takes the first match, so a later duplicate is never returned. The
// result points into `InterstitialPlacements` and is valid only until that vector changes.
const std::string* AdUnitSettingsPlatform::GetInterstitialUnitId(const std::string& placementName) const {
    auto found = std::ranges::find(InterstitialPlacements, placementName, &Placement::Name);
    return found == InterstitialPlacements.end() ? nullptr : &found->UnitId;
}

void Placement::Describe(Description<Placement>& fields) {
    fields.Add("Name", &Placement::Name).Add("UnitId", &Placement::UnitId);
}

void AdUnitSettingsPlatform::Describe(Description<AdUnitSettingsPlatform>& fields) {
    fields.Add("ApplicationId", &AdUnitSettingsPlatform::ApplicationId)
        .Add("RewardedUnitId", &AdUnitSettingsPlatform::RewardedUnitId)
        .Add("InterstitialPlacements", &AdUnitSettingsPlatform::InterstitialPlacements);
}

void AdUnitSettings::Describe(Description<AdUnitSettings>& fields) {
    fields.Add("TestMode", &AdUnitSettings::TestMode)
        .Add("Android", &AdUnitSettings::Android)
        .Add("iOS", &AdUnitSettings::iOS)
        .Add("IsChildDirectedTreatment", &AdUnitSettings::IsChildDirectedTreatment);
}

}  // namespace Corvane::SDK::AdUnits
