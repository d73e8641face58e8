#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"
#include "game/content/catalogs/ExportUtils.h"
#include "game/content/catalogs/PersistentCatalog.h"
#include "tests/game/content/TestContent.h"
#include "tests/game/content/catalogs/TestLevels.h"

#include <filesystem>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct ExportUtilsTest : testing::Test, TestContent {
    void Wait(Task<> task) {
        while (!task.IsDone()) Background.DeliverResults();
        EXPECT_FALSE(task.WhenDone().Promise->Error);
    }

    Clocks Time;
    Workers Background{Workers::Mode::Repeatable};
    SimulatedDevice Phone{Folder / "data"};
    std::shared_ptr<PersistentCatalog> Catalog =
        std::make_shared<PersistentCatalog>("Local", true, Folder / "data");
};

}  // namespace

TEST_F(ExportUtilsTest, SharedFilesCanBeReadAgain) {
    LevelData level = MakeEmptyLevel("Cave/12");
    level.Meta.Id = "3f2a9c1e-0000";
    ExportUtils::ShareLevel(Phone, level);
    ASSERT_EQ(Phone.SharedFiles.size(), 1u);
    EXPECT_EQ(std::filesystem::path(Phone.SharedFiles[0]).parent_path(), ExportUtils::ExportDir(Phone));
    EXPECT_EQ(FromJson<LevelData>(Json::Load(Phone.SharedFiles[0])).Id(), level.Id());
    ExportUtils::ShareMap(Phone, MakeEmptyMap("sand-02"));
    // Each export first deletes the files of the previous one.
    EXPECT_FALSE(SafeFile::Exists(Phone.SharedFiles[0]));
    EXPECT_TRUE(FromJson<MapData>(Json::Load(Phone.SharedFiles[1])).Stage());
}

TEST_F(ExportUtilsTest, CatalogsAreExportedCompletely) {
    for (const char* label : {"Green", "Sandy"}) {
        Task<ILevelCatalog::LevelPointer> saving = Catalog->SaveAsync(
            std::make_shared<LevelData>(MakeEmptyLevel(label, *label == 'S' ? "desert" : "garden")));
        while (!saving.IsDone()) Background.DeliverResults();
    }
    std::string folder = Folder / "dump";
    Wait(ExportUtils::Export(Catalog, folder));
    int levelCount = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder + "/Levels"))
        levelCount += entry.is_regular_file() && !FromJson<LevelData>(Json::Load(entry.path())).Id().empty();
    EXPECT_EQ(levelCount, 2);

    // Without its file, the level "Green" is still listed, but can't be loaded. The export must then fail.
    std::string savedLevel = SafeFile::Read(Catalog->LevelPath("green")).value();
    SafeFile::Remove(Catalog->LevelPath("green"));
    Task<> incompleteExport = ExportUtils::Export(Catalog, folder);
    while (!incompleteExport.IsDone()) Background.DeliverResults();
    EXPECT_TRUE(incompleteExport.WhenDone().Promise->Error);
    SafeFile::Write(Catalog->LevelPath("green"), savedLevel);

    Wait(ExportUtils::ShareCatalog(Phone, Catalog));
    ASSERT_EQ(Phone.SharedFiles.size(), 1u);
    EXPECT_GT(std::filesystem::file_size(Phone.SharedFiles[0]), 100u);
    EXPECT_FALSE(SafeFile::Exists(ExportUtils::ExportDir(Phone) + "/CatalogDump"));
}
