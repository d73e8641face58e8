#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"
#include "game/content/catalogs/BuiltInLevelCatalog.h"
#include "game/content/catalogs/BuiltInLevelCatalogVariant.h"
#include "game/content/catalogs/LevelMetaComparers.h"
#include "tests/game/content/SomeContent.h"
#include "tests/game/content/catalogs/SomeLevels.h"

#include <algorithm>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct BuiltInCatalogsTest : testing::Test, SomeContent {
    BuiltInCatalogsTest() {
        for (const char* name : {"C", "A", "B"})
            Folder.Write("levels/" + std::string(name) + ".json", Text(name));
        Folder.Write("levels/B2.json", Changed(Text("B"), "\"Label\":\"B\"", "\"Label\":\"B2\""));
        Folder.Write("levels/D.json", Text("D", "desert"));
        for (const char* stage : {"forest-01", "sand-02"})
            Folder.Write("maps/" + std::string(stage) + ".json", ToJson(SomeMap(stage)).Write());
        Folder.Write("maps/Lost.json", ToJson(SomeMap("none")).Write());
        Folder.Write("catalogs/Base.json", R"({"type": "BuiltInLevelCatalog", "Levels": [
            {"Id": "c", "Asset": "levels/C"}, {"Id": "a", "Asset": "levels/A"}, {"Id": "b", "Asset": "levels/B"}],
            "Maps": [{"Id": "lost", "ProgressId": "0", "Asset": "maps/Lost"},
                     {"Id": "forest-01", "ProgressId": "1", "Asset": "maps/forest-01"}]})");
        Folder.Write("catalogs/Variant.json",
                     R"({"type": "BuiltInLevelCatalogVariant", "BaseCatalog": "catalogs/Base",
            "LevelOverrides": [{"Id": "b", "Asset": "levels/B2"}, {"Id": "d", "Asset": "levels/D"}],
            "MapOverrides": [{"Id": "sand-02", "ProgressId": "2", "Asset": "maps/sand-02"}]})");
        _listener = Log::Listen([this](const LogLine& line) { Logged.push_back(line.Text); });
    }
    ~BuiltInCatalogsTest() override { Log::StopListening(_listener); }

    static std::string Text(const char* name, const char* world = "garden") {
        return ToJson(SomeLevel(name, world)).Write();
    }
    static std::string Changed(std::string text, const std::string& from, const std::string& to) {
        return text.replace(text.find(from), from.size(), to);
    }
    std::shared_ptr<BuiltInLevelCatalogBase> Load(const char* name) {
        return Content.Load<BuiltInLevelCatalogBase>("catalogs/" + std::string(name));
    }

    Clocks Time;
    Workers Pool{Workers::Mode::Repeatable};
    std::vector<std::string> Logged;

private:
    int _listener = 0;
};

}  // namespace

TEST_F(BuiltInCatalogsTest, ListsAndLoadsWhatCameWithTheGame) {
    auto catalog = Load("Base");
    EXPECT_EQ(LabelsOf(ResultOf(catalog->GetListAsync())), "A B C ");
    EXPECT_EQ(LabelsOf(ResultOf(catalog->GetListAsync("sand-02"))), "");
    EXPECT_EQ(catalog->StorageVersion(), 1u);
    // The map of no known stage was left out.
    EXPECT_EQ(Logged.size(), 1u);

    auto level = ResultOf(catalog->LoadAsync("a", true));
    EXPECT_EQ(level->Meta.Catalog.lock(), catalog);
    EXPECT_EQ(ResultOf(catalog->LoadAsync("a", true)), level);
    EXPECT_EQ(ResultOf(catalog->LoadMapAsync("forest-01", true))->ProgressId(), "1");
    EXPECT_EQ(ResultOf(catalog->LoadMapAsync("sand-02", true)), nullptr);
    EXPECT_EQ(ResultOf(catalog->LoadAsync("z", true)), nullptr);
    EXPECT_EQ(Logged.size(), 3u);
    EXPECT_THROW(ResultOf(catalog->SaveAsync(level)), std::exception);
    EXPECT_THROW(ResultOf(catalog->DeleteAsync("a")), std::exception);
}

TEST_F(BuiltInCatalogsTest, VariantsReplaceAndAdd) {
    auto variant = std::static_pointer_cast<BuiltInLevelCatalogVariant>(Load("Variant"));
    EXPECT_EQ(LabelsOf(ResultOf(variant->GetListAsync())), "A C B2 D ");
    EXPECT_EQ(LabelsOf(ResultOf(variant->GetOverridesAsync())), "B2 D ");
    EXPECT_EQ(LabelsOf(ResultOf(variant->GetOverridesAsync("sand-02"))), "D ");
    EXPECT_EQ(ResultOf(variant->LoadAsync("b", true))->Meta.Label, "B2");
    EXPECT_EQ(ResultOf(variant->LoadAsync("a", true))->Meta.Catalog.lock(), variant);
    EXPECT_EQ(ResultOf(variant->LoadMapAsync("sand-02", true))->ProgressId(), "2");
    EXPECT_EQ(ResultOf(variant->LoadMapAsync("forest-01", true))->ProgressId(), "1");
    EXPECT_FALSE(ResultOf(variant->DeleteAsync("a")));
    EXPECT_THROW(ResultOf(variant->DeleteAsync("b")), std::exception);
}

TEST_F(BuiltInCatalogsTest, TriesAgainAfterAFailure) {
    auto catalog = Load("Base");
    Folder.Write("levels/C.json", "{}");
    EXPECT_THROW(ResultOf(catalog->GetListAsync()), std::exception);
    EXPECT_THROW(ResultOf(catalog->GetListAsync()), std::exception);
    Folder.Write("levels/C.json", Text("C"));
    EXPECT_EQ(LabelsOf(ResultOf(catalog->GetListAsync())), "A B C ");
}

TEST(LevelMetaComparersTest, CountsAsPeopleDo) {
    std::vector<LevelMeta> levels;
    for (const char* label : {"", "b1", "Level 200", "Level 1000", "Level 10", "Level 2", "B1", "Level 1"}) {
        levels.emplace_back();
        levels.back().Label = label;
    }
    std::ranges::sort(levels, LevelMetaLabelComparer());
    EXPECT_EQ(LabelsOf(levels), "B1 Level 1 Level 2 Level 10 Level 1000 Level 200 b1  ");
}
