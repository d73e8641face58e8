#pragma once

#include "game/services/appmodules/ModuleNode.h"

// Settings for an external build server, by platform. The CMake build doesn't use them.
namespace Corvane::CI::Settings {

using AppModules::IAppModuleNode;
using AppModules::NodeIcon;

struct AndroidSettings : IAppModuleNode {
    static void Describe(Description<AndroidSettings>& fields);
    std::string NodeName() const override { return "Android"; }
    // Whether both passwords are set, and an alias other than the placeholder.
    bool IsSigningValid() const;

    std::string BuildPath = "Builds/Android.apk";
    std::string KeystorePath = "StoreUpload.keystore";
    std::string KeystoreAlias = "<KeyStoreAlias>";
    std::string KeystorePassword;
    std::string KeyaliasPassword;
};

NAMED_ENUM(ProfileTypeEnum, Develop = 1, AdHoc = 2, AppStore = 3)
NAMED_ENUM(iCloudContainerEnvironmentEnum, Development = 0, Production = 1)

struct ProvisionProfile {
    static void Describe(Description<ProvisionProfile>& fields);
    std::string Uuid;
    std::string AppId;
    std::string ProfileName;
    std::string ExpirationDate;
    // The contents of the profile's file.
    std::vector<std::uint8_t> Data;
};

struct iOSSigningPack {
    static void Describe(Description<iOSSigningPack>& fields);
    ProfileTypeEnum ProfileType = ProfileTypeEnum::Develop;
    ProvisionProfile Main;
    ProvisionProfile Stickers;
};

// Also used for tvOS.
struct iOSSettings : IAppModuleNode {
    explicit iOSSettings(std::string name = "iOS") : BuildPath("Builds/" + name), _name(std::move(name)) {}
    static void Describe(Description<iOSSettings>& fields);
    std::string NodeName() const override { return _name; }
    // Returns the first pack of that type; null if there is none.
    const iOSSigningPack* GetSigningPack(ProfileTypeEnum provisionProfileType) const;

    std::string BuildPath;
    iCloudContainerEnvironmentEnum iCloudEnvironment = iCloudContainerEnvironmentEnum::Development;
    std::vector<iOSSigningPack> Signing;

private:
    std::string _name;
};

struct StandaloneSettings : IAppModuleNode {
    static void Describe(Description<StandaloneSettings>& fields);
    std::string NodeName() const override { return "Standalone"; }

    std::string Win64BuildPath = "Builds/Windows64/Windows64.exe";
    std::string Win86BuildPath = "Builds/Windows86/Windows86.exe";
    std::string MacOSXBuildPath = "Builds/MacOSX";
};

struct SwitchSettings : IAppModuleNode {
    static void Describe(Description<SwitchSettings>& fields);
    std::string NodeName() const override { return "Switch"; }

    std::string BuildPath = "Builds/Build.nsp";
};

// The page on which an external editor (see `IAppModuleNode`) sets the game's version. The version is stored
// in `AppModules::Settings::Application::ApplicationSettings`.
struct VersionUtil : IAppModuleNode {
    std::string NodeName() const override { return "Version"; }
};

// Defines the preprocessor symbol `Define` if the environment variable `Env` is "true".
struct DefineMappingEntry {
    static void Describe(Description<DefineMappingEntry>& fields);
    std::string Env;
    std::string Define;
};

class ContinuousIntegrationSettings
    : public AppModules::SettingsRootNodeSingleton<ContinuousIntegrationSettings> {
public:
    static void Describe(Description<ContinuousIntegrationSettings>& fields);
    std::string NodeName() const override { return "Continuous Integration"; }
    NodeIcon EditorIcon() const override { return NodeIcon::Clouds; }
    std::vector<const IAppModuleNode*> SubNodes() const override {
        return {&Version, &Android, &iOS, &tvOS, &Standalone, &Switch};
    }

    // The text with which an external editor explains `Defines`.
    std::string RemoveDisabledDefinesHint() const;

    static constexpr const char* AvailableCompressionValues[] = {"None", "LZ4", "LZ4HC"};
    // One of `AvailableCompressionValues`.
    std::string DefaultBuildCompression = AvailableCompressionValues[0];
    std::string AssetBundleDirectory = "Assets/StreamingAssets";
    bool BuildAssetbundles = false;
    bool NameManifestAfterPlatform = true;
    bool BuildAddressableContent = false;
    // Whether a symbol is removed if its environment variable isn't "true".
    bool RemoveInactiveDefines = false;
    std::vector<DefineMappingEntry> Defines;

    VersionUtil Version;
    AndroidSettings Android;
    iOSSettings iOS;
    iOSSettings tvOS{"tvOS"};
    StandaloneSettings Standalone;
    SwitchSettings Switch;
};

}  // namespace Corvane::CI::Settings
