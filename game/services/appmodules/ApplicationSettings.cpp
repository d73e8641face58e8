/*
 * Registers the store settings as an asset and names the fields that are read from it. The Android
 * identifier isn't among them, since it is taken from the game's other `ApplicationSettings`, in
 * `SDK::Core`.
 */
#include "game/services/appmodules/ApplicationSettings.h"

#include "engine/data/AssetType.h"
#include "game/app/ApplicationSettings.h"

#include <stdexcept>

namespace Corvane::AppModules::Settings::Application {

// `Instance` loads from "Settings/" plus the type's name without namespaces, so renaming the class
// means changing this address too.
REGISTER_ASSET(ApplicationSettings, "Settings/ApplicationSettings");

std::string AndroidSettings::StoreIdentifier() {
    return SDK::Core::ApplicationSettings::Instance()->StoreIdentifier();
}

void AndroidSettings::SetStoreIdentifier(std::string_view) {
    throw std::logic_error("Can't set app identifier in runtime");
}

void AndroidSettings::Describe(Description<AndroidSettings>& fields) {
    fields.Add("DeveloperPage", &AndroidSettings::DeveloperPage);
}

void iOSSettings::Describe(Description<iOSSettings>& fields) {
    fields.Add("StoreIdentifier", &iOSSettings::StoreIdentifier)
        .Add("DeveloperPage", &iOSSettings::DeveloperPage);
}

void PolicySettings::Describe(Description<PolicySettings>& fields) {
    fields.Add("PrivacyPolicyLink", &PolicySettings::PrivacyPolicyLink);
}

void ApplicationSettings::Describe(Description<ApplicationSettings>& fields) {
    // `Android`, `iOS` and `Policy` are nested objects, each read through its own `Describe`.
    fields.Add("Android", &ApplicationSettings::Android)
        .Add("iOS", &ApplicationSettings::iOS)
        .Add("Policy", &ApplicationSettings::Policy)
        .Add("Discover", &ApplicationSettings::Discover)
        .Add("Version", &ApplicationSettings::Version)
        .Add("BuildNumber", &ApplicationSettings::BuildNumber);
}

}  // namespace Corvane::AppModules::Settings::Application
