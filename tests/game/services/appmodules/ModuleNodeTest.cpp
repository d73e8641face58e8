/*
 * Checks the settings pages that form a tree for an editor, and the signing rules of the build
 * settings. Root pages are kept in a static registry, which reports each change to its subscribers
 * and lists the pages with their subpages. As this registry outlasts a test, the tree test removes
 * the pages it has added.
 */
#include "game/services/appmodules/ApplicationSettings.h"
#include "game/services/appmodules/ContinuousIntegrationSettings.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace Corvane::AppModules;
using Corvane::AppModules::Settings::Application::ApplicationSettings;
using namespace Corvane::CI::Settings;

// A page's name is the part of its type after the last dot or colon, without "Settings" at the end
// in either case: "My::MySettings" gives "MySettings", then "My". Nothing may be left, as with
// "Settings" itself. A dot at the very beginning doesn't separate anything, so ".Hidden" stays
// whole.
TEST(ModuleNodeTest, PagesAreNamedAfterTheirTypes) {
    std::pair<const char*, const char*> cases[] = {{"Corvane.AppModules.ApplicationSettings", "Application"},
                                                   {"My::MySettings", "My"},
                                                   {"Settings", ""},
                                                   {".Hidden", ".Hidden"},
                                                   {"Gamesettings", "Game"}};
    for (auto& [type, name] : cases) EXPECT_EQ(ModuleRootNode::TrimNodeName(type), name);
}

// The external editor (see `IAppModuleNode`) refers to the icons by their numbers.
TEST(ModuleNodeTest, IconsKeepTheirNumbers) {
    for (auto [icon, number] : {std::pair{NodeIcon::Clouds, 15},
                                {NodeIcon::Link, 47},
                                {NodeIcon::List, 48},
                                {NodeIcon::Minus, 58},
                                {NodeIcon::SettingsCog, 80},
                                {NodeIcon::X, 107}})
        EXPECT_EQ(static_cast<int>(icon), number) << EnumText(icon);
}

TEST(ModuleNodeTest, RegisteredPagesFormTheTree) {
    Assets content("assets");
    auto applicationPage = ApplicationSettings::Instance();
    auto integrationPage = ContinuousIntegrationSettings::Instance();
    int changeCount = 0;
    Subscription changeCounter = ModuleRootNode::OnNodesChanged().Subscribe([&] { ++changeCount; });
    // The integration page is registered twice, but must appear in the tree once, after the
    // application page.
    for (const ModuleRootNode* node : std::initializer_list<const ModuleRootNode*>{
             &*integrationPage, &*applicationPage, &*integrationPage})
        ModuleRootNode::Register(*node);
    std::string tree;
    for (const ModuleRootNode* node : ModuleRootNode::RootNodes()) {
        tree += node->NodeName() + ": ";
        for (const IAppModuleNode* page : node->SubNodes()) tree += page->NodeName() + " ";
    }
    EXPECT_EQ(tree,
              "Application: Android iOS Policy "
              "Continuous Integration: Version Android iOS tvOS Standalone Switch ");
    ModuleRootNode::Unregister(*integrationPage);
    ModuleRootNode::Unregister(*applicationPage);
    EXPECT_EQ(applicationPage->StoreIdentifier(), "com.corvane.pelko");
    // Three registrations, including the repeated one, and two removals.
    EXPECT_EQ(changeCount, 5);
    EXPECT_TRUE(ModuleRootNode::RootNodes().empty());
}

TEST(ContinuousIntegrationSettingsTest, SigningNeedsRealKeysAndTheRightPack) {
    AndroidSettings android;
    // Both passwords are set, but signing stays invalid until there is an alias too.
    android.KeystorePassword = android.KeyaliasPassword = "secret";
    EXPECT_FALSE(android.IsSigningValid());
    android.KeystoreAlias = "upload";
    EXPECT_TRUE(android.IsSigningValid());

    iOSSettings ios;
    EXPECT_EQ(ios.GetSigningPack(ProfileTypeEnum::AppStore), nullptr);
    ios.Signing = {{ProfileTypeEnum::AdHoc, {}, {}},
                   {ProfileTypeEnum::AppStore, {}, {}},
                   {ProfileTypeEnum::AppStore, {}, {}}};
    // Two packs fit, and the first of them wins. The result points into the list itself rather
    // than to a copy, so it mustn't be used after the list changes.
    EXPECT_EQ(ios.GetSigningPack(ProfileTypeEnum::AppStore), &ios.Signing[1]);
}
