#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"
#include "game/content/catalogs/BuiltInLevelCatalog.h"
#include "game/content/catalogs/BuiltInLevelCatalogVariant.h"
#include "game/content/catalogs/LevelMetaComparers.h"
#include "tests/game/content/TestContent.h"
#include "tests/game/content/catalogs/TestLevels.h"

#include <algorithm>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct BuiltInCatalogsTest : testing::Test, TestContent {
    BuiltInCatalogsTest() {
        for (const char* name : {"C", "A", "B"}) WriteLevel(name, name);
        WriteLevel("B2", "B");
        WriteLevel("D", "D", "desert");
        for (std::string stage : {"forest-01", "sand-02", "lost"})
            Folder.Write("maps/" + stage + ".txt", "stage: " + stage + "\n\n.\n");
        auto entry = [](const char* idLetter, const char* level) {
            return R"({"Id": ")" + MakeId(idLetter) + R"(", "Asset": "levels/)" + level + "\"}";
        };
        Folder.Write("catalogs/Base.json",
                     R"({"type": "BuiltInLevelCatalog", "Levels": [)" + entry("C", "C") + "," +
                         entry("A", "A") + "," + entry("B", "B") +
                         R"(], "Maps": [{"Id": "lost", "ProgressId": "0", "Asset": "maps/lost"},
                            {"Id": "forest-01", "ProgressId": "0", "Asset": "maps/forest-01"},
                            {"Id": "forest-01", "ProgressId": "1", "Asset": "maps/forest-01"}]})");
        Folder.Write(
            "catalogs/Variant.json",
            R"({"type": "BuiltInLevelCatalogVariant", "BaseCatalog": "catalogs/Base",
                         "LevelOverrides": [)" +
                entry("B", "B2") + "," + entry("D", "D") +
                R"(], "MapOverrides": [{"Id": "sand-02", "ProgressId": "2", "Asset": "maps/forest-01"}]})");
        _listener = Log::Listen([this](const LogLine& line) { LoggedLines.push_back(line.Text); });
    }
    ~BuiltInCatalogsTest() override { Log::StopListening(_listener); }

    // Returns an id that contains the letter.
    static std::string MakeId(const std::string& letter) {
        return "0000000" + letter + "-0000-0000-0000-000000000000";
    }
    void WriteLevel(const std::string& file, const char* idLetter, const std::string& world = "garden") {
        Folder.Write("levels/" + file + ".txt", "title: " + file + "\nid: " + MakeId(idLetter) +
                                                    "\nworld: " + world +
                                                    "\npieces: none\n\n#####\n#   #\n#   #\n#S E#\n##$##\n");
    }
    std::shared_ptr<BuiltInLevelCatalogBase> LoadCatalog(const char* name) {
        return Content.Load<BuiltInLevelCatalogBase>("catalogs/" + std::string(name));
    }

    Clocks Time;
    Workers Background{Workers::Mode::Repeatable};
    std::vector<std::string> LoggedLines;

private:
    int _listener = 0;
};

}  // namespace

TEST_F(BuiltInCatalogsTest, ListsAndLoadsLevelsAndMaps) {
    auto catalog = LoadCatalog("Base");
    EXPECT_EQ(LabelsOf(ResultOf(catalog->GetListAsync())), "A B C ");
    EXPECT_EQ(LabelsOf(ResultOf(catalog->GetListAsync("sand-02"))), "");
    EXPECT_EQ(catalog->StorageVersion(), 1u);
    // The only error: the map of "lost" is left out, since there is no such stage.
    EXPECT_EQ(LoggedLines.size(), 1u);

    auto level = ResultOf(catalog->LoadAsync(MakeId("A"), true));
    EXPECT_EQ(level->Meta.Catalog.lock(), catalog);
    EXPECT_EQ(ResultOf(catalog->LoadAsync(MakeId("A"), true)), level);
    // The catalog lists two maps for "forest-01". The last one is used.
    EXPECT_EQ(ResultOf(catalog->LoadMapAsync("forest-01", true))->ProgressId(), "1");
    EXPECT_EQ(ResultOf(catalog->LoadMapAsync("sand-02", true)), nullptr);
    EXPECT_EQ(ResultOf(catalog->LoadAsync("z", true)), nullptr);
    // Loading the missing map and the missing level has logged one line each.
    EXPECT_EQ(LoggedLines.size(), 3u);
    EXPECT_THROW(ResultOf(catalog->SaveAsync(level)), std::exception);
    EXPECT_THROW(ResultOf(catalog->DeleteAsync(MakeId("A"))), std::exception);
}

TEST_F(BuiltInCatalogsTest, VariantsReplaceAndAddLevelsAndMaps) {
    auto variant = std::static_pointer_cast<BuiltInLevelCatalogVariant>(LoadCatalog("Variant"));
    EXPECT_EQ(LabelsOf(ResultOf(variant->GetListAsync())), "A C B2 D ");
    EXPECT_EQ(LabelsOf(ResultOf(variant->GetOverridesAsync())), "B2 D ");
    EXPECT_EQ(LabelsOf(ResultOf(variant->GetOverridesAsync("sand-02"))), "D ");
    EXPECT_EQ(ResultOf(variant->LoadAsync(MakeId("B"), true))->Meta.Label, "B2");
    EXPECT_EQ(ResultOf(variant->LoadAsync(MakeId("A"), true))->Meta.Catalog.lock(), variant);
    EXPECT_EQ(ResultOf(variant->LoadMapAsync("sand-02", true))->ProgressId(), "2");
    EXPECT_EQ(ResultOf(variant->LoadMapAsync("forest-01", true))->ProgressId(), "1");
    EXPECT_FALSE(ResultOf(variant->DeleteAsync(MakeId("A"))));
    EXPECT_THROW(ResultOf(variant->DeleteAsync(MakeId("B"))), std::exception);
}

TEST_F(BuiltInCatalogsTest, BrokenLevelDoesNotAffectOthers) {
    Folder.Write("levels/C.txt", "title: C");
    EXPECT_EQ(LabelsOf(ResultOf(LoadCatalog("Base")->GetListAsync())), "A B ");
    // One error is about the level, the other about the map of an unknown stage.
    EXPECT_EQ(LoggedLines.size(), 2u);
}

TEST_F(BuiltInCatalogsTest, TriesAgainAfterAFailure) {
    struct FailingCatalog : BuiltInLevelCatalog {
        bool Fails = true;
        Task<> CacheAsync() override {
            if (Fails) throw std::runtime_error("no memory");
            return BuiltInLevelCatalog::CacheAsync();
        }
    };
    auto catalog = std::make_shared<FailingCatalog>();
    EXPECT_THROW(ResultOf(catalog->GetListAsync()), std::exception);
    EXPECT_THROW(ResultOf(catalog->GetListAsync()), std::exception);
    catalog->Fails = false;
    EXPECT_EQ(LabelsOf(ResultOf(catalog->GetListAsync())), "");
}

TEST(LevelMetaComparersTest, SortsNumbersOfUpToThreeDigitsByValue) {
    std::vector<LevelMeta> levels;
    for (const char* label : {"", "b1", "Level 200", "Level 1000", "Level 10", "Level 2", "B1", "Level 1"}) {
        levels.emplace_back();
        levels.back().Label = label;
    }
    std::ranges::sort(levels, LevelMetaLabelComparer());
    EXPECT_EQ(LabelsOf(levels), "B1 Level 1 Level 2 Level 10 Level 1000 Level 200 b1  ");
}
