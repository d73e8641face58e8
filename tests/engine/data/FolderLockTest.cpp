#include "engine/data/FolderLock.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(FolderLock, LastsAsLongAsItsProgramAlsoWithoutTheFolder) {
    TestFolder place;
    const std::string folder = place / "data";
    {
        const FolderLock first(folder, "preferences");
        EXPECT_FALSE(first.IsTaken());
        EXPECT_EQ(first.Place(), folder);
        place.Write("data/preferences", "loud");
        EXPECT_TRUE(std::filesystem::exists(FolderLock(folder, "preferences").Place() + "/preferences"));
        std::filesystem::remove_all(folder);
        EXPECT_TRUE(FolderLock(folder + "/", "preferences").IsTaken());
    }
    EXPECT_FALSE(FolderLock(folder, "preferences").IsTaken());
    // Where there can be none, the game starts all the same.
    EXPECT_FALSE(FolderLock("/dev/null/data", "preferences").IsTaken());
}
