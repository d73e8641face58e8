/*
 * Checks that four settings classes give the values of their own assets, that asking twice returns
 * the same instance, and that a class without an asset throws instead of falling back to defaults.
 */
#include "engine/data/DataError.h"
#include "game/app/ApplicationSettings.h"
#include "game/app/log/LogSettings.h"
#include "game/app/program/upgrade/VersionControlSettings.h"
#include "game/app/storage/StorageSettings.h"

#include <gtest/gtest.h>

namespace Corvane::SDK::Core {

namespace {

struct SettingsWithoutAsset : ScriptableSettingsModule<SettingsWithoutAsset> {
    static void Describe(Engine::Description<SettingsWithoutAsset>&) {}
};

}  // namespace

TEST(ScriptableSettings, LoadFromTheirAssets) {
    // `Instance` takes no assets as an argument, so these have to be open before the first call.
    Engine::Assets content("assets");
    EXPECT_EQ(ApplicationSettings::Instance()->StoreIdentifier(), "com.corvane.pelko");
    EXPECT_EQ(LogSettings::Instance()->GetEnvironmentConfig().GetLevel("Default"), LogLevel::Error);
    // Checks the length of the key, not its content.
    EXPECT_EQ(Quarro::StorageSettings::Instance()->ProgressKey.size(), 16u);
    EXPECT_EQ(VersionControl::VersionControlSettings::Instance()->ObjectStorageName,
              "version_control_storage");
    EXPECT_EQ(LogSettings::Instance(), LogSettings::Instance());
    EXPECT_THROW(SettingsWithoutAsset::Instance(), Engine::DataError);
}

}  // namespace Corvane::SDK::Core
