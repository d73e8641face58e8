#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

#include <string>
#include <vector>

namespace Corvane::SDK::AdUnits {

struct Placement {
    static void Describe(Description<Placement>& fields);
    std::string Name;
    std::string UnitId;
};

struct AdUnitSettingsPlatform {
    static void Describe(Description<AdUnitSettingsPlatform>& fields);
    std::string ApplicationId;
    std::string RewardedUnitId;
    std::vector<Placement> InterstitialPlacements;

    // Null if there is no such placement.
    const std::string* GetInterstitialUnitId(const std::string& placementName) const;
};

// The ids that ad networks know the game by. Only an external build server uses them, not the CMake build or
// the game.
class AdUnitSettings : public Core::ScriptableSettingsCore<AdUnitSettings> {
public:
    static void Describe(Description<AdUnitSettings>& fields);
    bool TestMode = false;
    AdUnitSettingsPlatform Android;
    AdUnitSettingsPlatform iOS;
    bool IsChildDirectedTreatment = false;

    // Returns the settings for Android, whatever the platform. Nothing calls this.
    const AdUnitSettingsPlatform& PlatformSettings() const { return Android; }
};

}  // namespace Corvane::SDK::AdUnits
