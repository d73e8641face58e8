/*
 * Checks how assets that refer to each other are loaded from JSON files, shared and released. The
 * tests write small files to a temporary folder and load them through `Assets`, which follows the
 * addresses in `Next` to further files. Some files take over the content of another one through
 * "Like", and `Likeness.json` does this for whole folders. Errors must name the file and field
 * where loading failed.
 */
#include "engine/data/AssetField.h"
#include "engine/data/SafeFile.h"
#include "tests/engine/data/TestFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::HasSubstr;

namespace {

struct Place {
    static void Describe(Description<Place>& fields) {
        fields.Add("Size", &Place::Size).Add("Next", &Place::Next);
    }
    int Size = 0;
    std::vector<std::shared_ptr<Place>> Next;
};

struct AssetsTest : testing::Test {
    // Declared before `Content`, whose path is built from it. It is also destroyed after
    // `Content`.
    TestFolder Folder;
    Assets Content{Folder / "assets"};

    void Write(const std::string& address, const std::string& json) {
        SafeFile::Write(Content.PathOf(address, ".json"), json);
    }
    // Returns empty text if the asset loads, so a test can expect either a message or success.
    std::string ErrorOf(const std::string& address) {
        try {
            Content.Load<Place>(address);
            return "";
        } catch (const DataError& error) {
            return error.what();
        }
    }
};

}  // namespace

TEST_F(AssetsTest, SharesAnAssetAsLongAsItIsInUse) {
    Write("Cave", R"({"Next": ["Lake", "Hill"]})");
    Write("Hill", R"({"Next": ["Lake"]})");
    Write("Lake", R"({"Size": 4})");
    auto cave = Content.Load<Place>("Cave");
    // A weak pointer, so that this test doesn't itself keep the lake in use.
    std::weak_ptr<Place> lake = cave->Next[0];
    EXPECT_EQ(cave->Next[0], cave->Next[1]->Next[0]);
    Content.ReleaseUnused();
    EXPECT_EQ(Content.Load<Place>("Lake"), lake.lock());
    cave = nullptr;
    // Only the hill and the cave held the lake, so a single call has to release the whole chain.
    Content.ReleaseUnused();
    EXPECT_TRUE(lake.expired());
}

TEST_F(AssetsTest, JsonHoldsTheAddressesOfAssets) {
    Write("Lake", R"({"Size": 4})");
    Place place;
    place.Next = {Content.Load<Place>("Lake"), nullptr};
    Json json = ToJson(place);
    EXPECT_EQ(json.ToText(), R"({"Size":0,"Next":["Lake",null]})");
    EXPECT_EQ(FromJson<Place>(json).Next, place.Next);
    // This place wasn't loaded from a file, so it has no address that could be written.
    place.Next = {std::make_shared<Place>()};
    EXPECT_THROW(ToJson(place), DataError);
}

TEST_F(AssetsTest, NamesTheFileAtFault) {
    Write("Cave", R"({"Next": ["Lake", "Hill"]})");
    Write("Lake", R"({"Size": 4})");
    EXPECT_THAT(ErrorOf("Cave"), HasSubstr("Hill.json: there is no such file"));
    // `Hill.json` now exists but is faulty. The message shows the way there: field `Next[1]` of
    // the cave, then `Size` of the hill.
    Write("Hill", R"({"Size": "large"})");
    EXPECT_THAT(ErrorOf("Cave"), HasSubstr("Cave.json: Next[1]: "));
    EXPECT_THAT(ErrorOf("Cave"), HasSubstr("Hill.json: Size: expected a number"));
}

TEST_F(AssetsTest, RejectsAssetsThatDependOnThemselves) {
    Write("Cave", R"({"Next": ["Hill"]})");
    Write("Hill", R"({"Next": ["Cave"]})");
    EXPECT_THAT(ErrorOf("Cave"), HasSubstr("depends on itself"));
    // The earlier failure must leave nothing behind: once the circle is broken, the same address
    // loads.
    Write("Hill", "{}");
    EXPECT_EQ(ErrorOf("Cave"), "");
}

TEST_F(AssetsTest, AFileCanBeDerivedFromAnother) {
    Write("near/Lake", R"({"Size": 4})");
    Write("far/Lake", R"({"Size": 9})");
    Write("Hill", R"({"Size": 1, "Next": ["near/Lake"]})");
    // "With" replaces the start of inherited addresses, so "near/Lake" becomes "far/Lake". The
    // file's own `Size` of 2 wins over the inherited 1, and `FartherHill` takes over both results.
    Write("FarHill", R"({"Like": "Hill", "With": {"near/": "far/"}, "Size": 2})");
    Write("FartherHill", R"({"Like": "FarHill"})");
    auto hill = Content.Load<Place>("FartherHill");
    EXPECT_EQ(hill->Size, 2);
    EXPECT_EQ(hill->Next[0], Content.Load<Place>("far/Lake"));

    // These files never get as far as their fields, because each needs the other's content first.
    Write("Cave", R"({"Like": "Pit"})");
    Write("Pit", R"({"Like": "Cave"})");
    EXPECT_THAT(ErrorOf("Cave"), HasSubstr("is like itself"));
}

TEST(Likeness, AFolderCanBeDerivedFromAnother) {
    TestFolder folder;
    // "hills/far/" is derived from "hills/" and "lakes/far/" from "lakes/". Addresses inside the
    // derived files are replaced in the same way.
    folder.Write("assets/Likeness.json",
                 R"([{"hills/Sun": null, "hills/": "hills/far/", "lakes/": "lakes/far/"}])");
    folder.Write("assets/hills/Sun.json", "{}");
    folder.Write("assets/hills/High.json",
                 R"({"Size": 1, "Next": ["lakes/Blue", "lakes/Deep", "hills/Sun"]})");
    folder.Write("assets/hills/Low.json", R"({"Size": 2, "Next": ["hills/High"]})");
    folder.Write("assets/hills/far/Low.json", R"({"Like": "hills/Low", "Size": 3})");
    folder.Write("assets/hills/far/Own.json", R"({"Next": ["hills/far/High"]})");
    folder.Write("assets/lakes/Blue.json", R"({"Size": 4})");
    folder.Write("assets/lakes/Deep.json", "{}");
    folder.Write("assets/lakes/far/Blue.json", "{}");
    Assets content(folder / "assets");

    // `High` has no file in this folder but is listed, since it is derived from "hills/High".
    // `Sun` is missing because it is mapped to null.
    EXPECT_THAT(content.List("hills/far", ".json"),
                testing::ElementsAre("hills/far/High", "hills/far/Low", "hills/far/Own"));
    // This loads the derived `High`: its size comes from "hills/High", but its lakes are those in
    // "lakes/far/". `Deep` has no file there either and is derived in turn.
    auto high = content.Load<Place>("hills/far/Own")->Next.at(0);
    EXPECT_EQ(high->Size, 1);
    // `Likeness.json` maps "hills/Sun" to null, so this address isn't replaced.
    EXPECT_EQ(high->Next,
              (std::vector{content.Load<Place>("lakes/far/Blue"), content.Load<Place>("lakes/far/Deep"),
                           content.Load<Place>("hills/Sun")}));
    // `Low` has its own file in the derived folder, so what it inherits through "Like" keeps the original
    // addresses.
    auto low = content.Load<Place>("hills/far/Low");
    EXPECT_EQ(low->Size, 3);
    EXPECT_EQ(low->Next.at(0), content.Load<Place>("hills/High"));
}
