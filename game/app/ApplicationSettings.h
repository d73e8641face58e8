#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Corvane::SDK::Core {

// The game's id in an app store, and the address of its developer's page there.
struct StoreSettings {
    static void Describe(Description<StoreSettings>& fields);
    std::string StoreIdentifier;
    std::string DeveloperPage;
};
struct AndroidSettings : StoreSettings {};
struct iOSSettings : StoreSettings {};

struct PolicySettings {
    static void Describe(Description<PolicySettings>& fields);
    std::string PrivacyPolicyLink = "https://corvane.example/privacy";
};

// Switches for the tools that all our games share.
struct Features {
    // `DirtyValue` is the edited value. It takes effect with `Submit`.
    class Feature {
    public:
        static void Describe(Description<Feature>& fields);
        bool Value() const { return _value; }
        bool IsDirty() const { return DirtyValue != _value; }
        void Submit() { _value = DirtyValue; }

        bool DirtyValue = false;

    private:
        bool _value = false;
    };
    static void Describe(Description<Features>& fields);

    bool UsesAdUnits() const { return AdUnits.Value(); }
    bool UsesLocalization() const { return Localization.Value(); }

    Feature AdUnits;
    Feature Localization;
};

class ApplicationSettings : public ScriptableSettingsCore<ApplicationSettings> {
public:
    static void Describe(Description<ApplicationSettings>& fields);

    // The values for the Android store, whatever the platform.
    const std::string& StoreIdentifier() const { return Android.StoreIdentifier; }
    const std::string& DeveloperPage() const { return Android.DeveloperPage; }

    Features SupportedFeatures;
    iOSSettings iOS;
    AndroidSettings Android;
    PolicySettings Policy;
};

}  // namespace Corvane::SDK::Core
