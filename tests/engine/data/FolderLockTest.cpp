#include "engine/data/FolderLock.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(FolderLock, GivesTheFolderToOneHolderAtATime) {
    TestFolder temporary;
    const std::string folder = temporary / "data";
    {
        const FolderLock first(folder, {});
        EXPECT_FALSE(first.IsHeldByOther());
        EXPECT_EQ(first.Path(), folder);
        temporary.Write("data/preferences", "loud");
        temporary.Write("data/id", "7");
        {
            // A second lock gets a folder of its own, with copies of the listed files that exist.
            const FolderLock second(folder, {"none", "preferences", "id"});
            EXPECT_TRUE(std::filesystem::exists(second.Path() + "/preferences"));
            EXPECT_TRUE(std::filesystem::exists(second.Path() + "/id"));
        }
        // The lock holds even if the folder is deleted.
        std::filesystem::remove_all(folder);
        EXPECT_TRUE(FolderLock(folder + "/", {}).IsHeldByOther());
    }
    EXPECT_FALSE(FolderLock(folder, {}).IsHeldByOther());
    // Where no lock is possible, the game starts anyway.
    EXPECT_FALSE(FolderLock("/dev/null/data", {}).IsHeldByOther());
}
