#pragma once

#include "game/services/appmodules/ModuleNode.h"

namespace Corvane::AppModules::Settings::Application {

struct AndroidSettings : IAppModuleNode {
    static void Describe(Description<AndroidSettings>& fields);
    std::string NodeName() const override { return "Android"; }
    NodeIcon EditorIcon() const override { return NodeIcon::Link; }

    // The running game's identifier in the store. It can't be changed at run time: setting it throws.
    static std::string StoreIdentifier();
    [[noreturn]] static void SetStoreIdentifier(std::string_view identifier);

    std::string DeveloperPage;
};

struct iOSSettings : IAppModuleNode {
    static void Describe(Description<iOSSettings>& fields);
    std::string NodeName() const override { return "iOS"; }
    NodeIcon EditorIcon() const override { return NodeIcon::Link; }

    // A placeholder until the game is in the store.
    std::string StoreIdentifier = "123456789";
    std::string DeveloperPage;
};

struct PolicySettings : IAppModuleNode {
    static void Describe(Description<PolicySettings>& fields);
    std::string NodeName() const override { return "Policy"; }
    NodeIcon EditorIcon() const override { return NodeIcon::List; }

    std::string PrivacyPolicyLink = "https://example.com/privacy";
};

// Settings for app stores. The game itself only reads `Version`. The links that players can open are in
// `SDK::Core::ApplicationSettings`.
class ApplicationSettings : public SettingsRootNodeSingleton<ApplicationSettings> {
public:
    static void Describe(Description<ApplicationSettings>& fields);
    NodeIcon EditorIcon() const override { return NodeIcon::SettingsCog; }
    std::vector<const IAppModuleNode*> SubNodes() const override { return {&Android, &iOS, &Policy}; }

    AndroidSettings Android;
    iOSSettings iOS;
    PolicySettings Policy;
    bool Discover = true;
    std::string Version;
    int BuildNumber = 0;

    bool ShowDiscoverWarning() const { return !Discover; }
    std::string StoreIdentifier() const { return Android.StoreIdentifier(); }
    const std::string& DeveloperPage() const { return Android.DeveloperPage; }
};

}  // namespace Corvane::AppModules::Settings::Application
