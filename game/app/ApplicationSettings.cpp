#include "game/app/ApplicationSettings.h"

namespace Corvane::SDK::Core {

REGISTER_ASSET(ApplicationSettings, ApplicationSettings::GetResourcePath());

void StoreSettings::Describe(Description<StoreSettings>& fields) {
    fields.Add("StoreIdentifier", &StoreSettings::StoreIdentifier)
        .Add("DeveloperPage", &StoreSettings::DeveloperPage);
}

void PolicySettings::Describe(Description<PolicySettings>& fields) {
    fields.Add("PrivacyPolicyLink", &PolicySettings::PrivacyPolicyLink);
}

void Features::Feature::Describe(Description<Feature>& fields) {
    fields.Add("DirtyValue", &Feature::DirtyValue).Add("Value", &Feature::_value);
}

void Features::Describe(Description<Features>& fields) {
    fields.Add("AdUnits", &Features::AdUnits).Add("Localization", &Features::Localization);
}

void ApplicationSettings::Describe(Description<ApplicationSettings>& fields) {
    fields.Add("SupportedFeatures", &ApplicationSettings::SupportedFeatures)
        .Add("iOS", &ApplicationSettings::iOS)
        .Add("Android", &ApplicationSettings::Android)
        .Add("Policy", &ApplicationSettings::Policy);
}

}  // namespace Corvane::SDK::Core
