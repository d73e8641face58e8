/*
 * Describes the build server's settings as one asset, with a nested object for each platform, and
 * answers a few questions about them: whether Android signing is filled in, which iOS pack fits a
 * profile type, and how `Defines` is applied. The answers are worked out from the current fields
 * at each call and nothing is cached, so they follow any change to the settings.
 */
#include "game/services/appmodules/ContinuousIntegrationSettings.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Corvane::CI::Settings {

REGISTER_ASSET(ContinuousIntegrationSettings, "Settings/ContinuousIntegrationSettings");

bool AndroidSettings::IsSigningValid() const {
    // The alias is compared with that of a freshly made object, so the placeholder is written only
    // in the header. With both passwords set, "<KeyStoreAlias>" gives false and "upload" gives
    // true. `KeystorePath` isn't checked.
    return !KeyaliasPassword.empty() && !KeystorePassword.empty() && !KeystoreAlias.empty() &&
           KeystoreAlias != AndroidSettings().KeystoreAlias;
}

const iOSSigningPack* iOSSettings::GetSigningPack(ProfileTypeEnum provisionProfileType) const {
    auto pack = std::ranges::find(Signing, provisionProfileType, &iOSSigningPack::ProfileType);
    // Points into `Signing`, so the result is only valid until that vector is changed or
    // destroyed.
    return pack == Signing.end() ? nullptr : &*pack;
}

std::string ContinuousIntegrationSettings::RemoveDisabledDefinesHint() const {
    // Only the last line of the text depends on the settings: it ends with "do nothing" while
    // `RemoveInactiveDefines` is false.
    return std::string(
               "'Env variable' -> 'define' mapping\nIf (Env == true)\n  set define symbol \nElse\n  ") +
           (RemoveInactiveDefines ? "remove define symbol" : "do nothing");
}

void AndroidSettings::Describe(Description<AndroidSettings>& fields) {
    fields.Add("BuildPath", &AndroidSettings::BuildPath)
        .Add("KeystorePath", &AndroidSettings::KeystorePath)
        .Add("KeystoreAlias", &AndroidSettings::KeystoreAlias)
        .Add("KeystorePassword", &AndroidSettings::KeystorePassword)
        .Add("KeyaliasPassword", &AndroidSettings::KeyaliasPassword);
}

void ProvisionProfile::Describe(Description<ProvisionProfile>& fields) {
    fields.Add("Uuid", &ProvisionProfile::Uuid)
        .Add("AppId", &ProvisionProfile::AppId)
        .Add("ProfileName", &ProvisionProfile::ProfileName)
        .Add("ExpirationDate", &ProvisionProfile::ExpirationDate)
        .Add("Data", &ProvisionProfile::Data);
}

void iOSSigningPack::Describe(Description<iOSSigningPack>& fields) {
    fields.Add("ProfileType", &iOSSigningPack::ProfileType)
        .Add("Main", &iOSSigningPack::Main)
        .Add("Stickers", &iOSSigningPack::Stickers);
}

void iOSSettings::Describe(Description<iOSSettings>& fields) {
    // The page's name isn't a field of the asset. It comes from the constructor, which is how
    // `iOS` and `tvOS` can share this description and still be told apart.
    fields.Add("BuildPath", &iOSSettings::BuildPath)
        .Add("iCloudEnvironment", &iOSSettings::iCloudEnvironment)
        .Add("Signing", &iOSSettings::Signing);
}

void StandaloneSettings::Describe(Description<StandaloneSettings>& fields) {
    fields.Add("Win64BuildPath", &StandaloneSettings::Win64BuildPath)
        .Add("Win86BuildPath", &StandaloneSettings::Win86BuildPath)
        .Add("MacOSXBuildPath", &StandaloneSettings::MacOSXBuildPath);
}

void SwitchSettings::Describe(Description<SwitchSettings>& fields) {
    fields.Add("BuildPath", &SwitchSettings::BuildPath);
}

void DefineMappingEntry::Describe(Description<DefineMappingEntry>& fields) {
    fields.Add("Env", &DefineMappingEntry::Env).Add("Define", &DefineMappingEntry::Define);
}

void ContinuousIntegrationSettings::Describe(Description<ContinuousIntegrationSettings>& fields) {
    using Self = ContinuousIntegrationSettings;
    // `Version` is left out because that page has no values of its own.
    fields.Add("DefaultBuildCompression", &Self::DefaultBuildCompression)
        .Add("AssetBundleDirectory", &Self::AssetBundleDirectory)
        .Add("BuildAssetbundles", &Self::BuildAssetbundles)
        .Add("NameManifestAfterPlatform", &Self::NameManifestAfterPlatform)
        .Add("BuildAddressableContent", &Self::BuildAddressableContent)
        .Add("RemoveInactiveDefines", &Self::RemoveInactiveDefines)
        .Add("Defines", &Self::Defines)
        .Add("Android", &Self::Android)
        .Add("iOS", &Self::iOS)
        .Add("tvOS", &Self::tvOS)
        .Add("Standalone", &Self::Standalone)
        .Add("Switch", &Self::Switch);
}

}  // namespace Corvane::CI::Settings
