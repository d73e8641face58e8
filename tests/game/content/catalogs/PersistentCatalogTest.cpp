#include "engine/base/Log.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"
#include "game/content/catalogs/PersistentCatalog.h"
#include "tests/game/content/TestContent.h"
#include "tests/game/content/catalogs/TestLevels.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Quarro;

namespace {

struct PersistentCatalogTest : testing::Test, TestContent {
    PersistentCatalogTest() {
        Log::SetPrintLevel(LogLevel::Exception);
        _listener = Log::Listen([this](const LogLine&) { ++LoggedLineCount; });
    }
    ~PersistentCatalogTest() override {
        Log::StopListening(_listener);
        Log::SetPrintLevel(LogLevel::Info);
        DateTime::SetClock({});
    }

    template <class T>
    T Await(Task<T> task) {
        while (!task.IsDone()) Background.DeliverResults();
        return ResultOf(std::move(task));
    }
    ILevelCatalog::LevelPointer Save(LevelData level) {
        return Await(Catalog->SaveAsync(std::make_shared<LevelData>(std::move(level))));
    }

    Workers Background{Workers::Mode::Repeatable};
    std::shared_ptr<PersistentCatalog> Catalog =
        std::make_shared<PersistentCatalog>("Local", true, Folder / "data");
    int LoggedLineCount = 0;

private:
    int _listener = 0;
};

}  // namespace

TEST_F(PersistentCatalogTest, SavesListsAndDeletesLevels) {
    // 31 stands for all five: HasMap, AllowWrite, AllowDelete, AllowRuntimeAddLevel and AllowRuntimeAddMap.
    EXPECT_EQ(static_cast<int>(Catalog->Options()), 31);
    DateTime now = DateTime::FromCalendar(2030, 1, 1, 0, 0, 0, DateKind::Utc);
    DateTime::SetClock([&now] { return now = now + TimeSpan::Seconds(1); });
    Save(MakeEmptyLevel("Old"));
    Save(MakeEmptyLevel("Sandy", "desert"));
    LevelData level = MakeEmptyLevel("New");
    level.Meta.Author = AuthorData{"1", "Ada"};
    level.Static.Tiles[7] = {TileTypeEnum::DefaultDiggable, 9};
    ILevelCatalog::LevelPointer saved = Save(level);
    EXPECT_FALSE(saved->Meta.Author);
    EXPECT_EQ(saved->Meta.Catalog.lock(), Catalog);
    EXPECT_EQ(Catalog->StorageVersion(), 3u);

    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "New Sandy Old ");
    EXPECT_EQ(Await(Catalog->LoadAsync("new", true))->Static.Tiles, level.Static.Tiles);

    // A file copied by hand still contains the id of the original. It isn't listed, as deleting it would
    // delete the original.
    for (const char* extension : {".lv", ".mt"})
        std::filesystem::copy(Folder / "data/LevelEditor/new" + extension,
                              Folder / "data/LevelEditor/new (2)" + extension);
    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "New Sandy Old ");

    EXPECT_TRUE(Await(Catalog->DeleteAsync("new")));
    EXPECT_TRUE(Await(Catalog->DeleteAsync("never")));
    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "Sandy Old ");
    EXPECT_EQ(LoggedLineCount, 0);
    EXPECT_EQ(Await(Catalog->LoadAsync("new", false)), nullptr);
    EXPECT_EQ(LoggedLineCount, 0);
    EXPECT_EQ(Await(Catalog->LoadAsync("new", true)), nullptr);
    EXPECT_EQ(LoggedLineCount, 1);
}

TEST_F(PersistentCatalogTest, LoadsLevelsThatAreStillBeingSaved) {
    auto saving = Catalog->SaveAsync(std::make_shared<LevelData>(MakeEmptyLevel("New")));
    EXPECT_FALSE(SafeFile::Exists(Catalog->LevelPath("new")));
    auto loading = Catalog->LoadAsync("new", true);
    EXPECT_TRUE(SafeFile::Exists(Catalog->LevelPath("new")));
    EXPECT_NE(Await(std::move(loading)), nullptr);
}

TEST_F(PersistentCatalogTest, ListsTheLevelsOfAStage) {
    Save(MakeEmptyLevel("Green"));
    Save(MakeEmptyLevel("Sandy", "desert"));
    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync("sand-02"))), "Sandy ");
    EXPECT_THROW(Await(Catalog->GetListAsync("none")), std::exception);
}

TEST_F(PersistentCatalogTest, SavesOneMapPerStage) {
    Await(Catalog->SaveMapAsync(std::make_shared<MapData>(MakeEmptyMap("sand-02"))));
    EXPECT_EQ(Await(Catalog->LoadMapAsync("sand-02", true))->ProgressId(), "local_sand-02");
    EXPECT_EQ(Await(Catalog->LoadMapAsync("forest-01", false)), nullptr);
    EXPECT_EQ(LoggedLineCount, 0);
}

TEST_F(PersistentCatalogTest, LeavesOutDamagedFiles) {
    Save(MakeEmptyLevel("Whole"));
    // A link that points to itself isn't a regular file, so it is skipped without an error.
    std::filesystem::create_symlink("loop.mt", Catalog->MetaPath("loop"));
    for (const char* text : {"", "null", "{}", "{\"Id\":"}) {
        SafeFile::Write(Catalog->MetaPath("broken"), text);
        SafeFile::Write(Catalog->LevelPath("broken"), text);
        SafeFile::Write(Catalog->MapPath("forest-01"), text);
        LoggedLineCount = 0;
        EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "Whole ") << text;
        EXPECT_EQ(Await(Catalog->LoadAsync("broken", false)), nullptr) << text;
        EXPECT_EQ(Await(Catalog->LoadMapAsync("forest-01", false)), nullptr) << text;
        // One error each for the list, the level and the map.
        EXPECT_EQ(LoggedLineCount, 3) << text;
    }
    // The damaged files were moved aside, so that new ones can be saved in their place and the old ones
    // examined.
    EXPECT_TRUE(SafeFile::Exists(Catalog->MapPath("forest-01") + ".damaged"));
    EXPECT_TRUE(SafeFile::Exists(Catalog->LevelPath("broken") + ".damaged"));
}

TEST_F(PersistentCatalogTest, LevelSurvivesADamagedHeader) {
    LevelData level = MakeEmptyLevel("Whole");
    Save(level);
    SafeFile::Write(Catalog->MetaPath("whole"), "");
    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "Whole ");
    EXPECT_EQ(LoggedLineCount, 1);
    Save(level);
    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "Whole ");
    EXPECT_EQ(LoggedLineCount, 1);
}

TEST_F(PersistentCatalogTest, RefusesToSaveUnreadableLevels) {
    Save(MakeEmptyLevel("Good"));
    LevelData level = MakeEmptyLevel("Good");
    level.Static.Tiles.pop_back();
    EXPECT_EQ(Save(level), nullptr);
    EXPECT_NE(Await(Catalog->LoadAsync(level.Id(), true)), nullptr);
}

TEST_F(PersistentCatalogTest, IsEmptyWithoutItsFolder) {
    Folder.Write("other/LevelEditor", "x");
    Catalog = std::make_shared<PersistentCatalog>("Local", true, Folder / "other");
    EXPECT_EQ(LoggedLineCount, 1);
    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "");
    EXPECT_EQ(Save(MakeEmptyLevel("Any")), nullptr);
    EXPECT_EQ(SafeFile::Read(Folder / "other/LevelEditor"), "x");
}

TEST_F(PersistentCatalogTest, IdsCannotLeaveTheFolder) {
    for (const char* id : {"", "..", "../escaped", "a/b", "a\\b", "a\nb"}) {
        LevelData level = MakeEmptyLevel("Any");
        level.Meta.Id = id;
        EXPECT_EQ(Save(level), nullptr) << id;
        EXPECT_EQ(Await(Catalog->LoadAsync(id, true)), nullptr) << id;
        EXPECT_FALSE(Await(Catalog->DeleteAsync(id))) << id;
    }
    EXPECT_FALSE(SafeFile::Exists(Folder / "data/escaped.mt"));
}

// A folder in the place of a level's file makes saving and deleting fail. Even then, no level is listed that
// can't be loaded.
TEST_F(PersistentCatalogTest, ListsOnlyLevelsThatCanBeLoaded) {
    std::filesystem::create_directory(Catalog->LevelPath("level"));
    EXPECT_EQ(Save(MakeEmptyLevel("Level")), nullptr);
    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "");
    std::filesystem::remove(Catalog->LevelPath("level"));
    Save(MakeEmptyLevel("Level"));
    std::filesystem::remove(Catalog->LevelPath("level"));
    std::filesystem::create_directory(Catalog->LevelPath("level"));
    EXPECT_FALSE(Await(Catalog->DeleteAsync("level")));
    EXPECT_EQ(LabelsOf(Await(Catalog->GetListAsync())), "");
}

// A child process saves and deletes a level until it is killed. Afterwards, the level is either whole or
// gone.
TEST_F(PersistentCatalogTest, SurvivesBeingKilledAtAnyMoment) {
    for (int round = 0; round < 30; ++round) {
        pid_t child = ::fork();
        if (child == 0) {
            for (int i = 0;; ++i) {
                Save(MakeEmptyLevel("Level"));
                if (i % 3 == 2) Await(Catalog->DeleteAsync("level"));
            }
        }
        ::usleep(static_cast<useconds_t>(2000 + round * 700));
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);
        for (const LevelMeta& level : Await(Catalog->GetListAsync()))
            EXPECT_NE(Await(Catalog->LoadAsync(level.Id, true)), nullptr);
    }
    EXPECT_EQ(LoggedLineCount, 0);
}
