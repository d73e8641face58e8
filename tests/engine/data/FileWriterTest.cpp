#include "engine/data/FileWriter.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"
#include "tests/engine/data/FullDisk.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct FileWriterTest : testing::Test {
    void RunFrame(double seconds = 0) {
        Time.BeginFrame(seconds);
        Background.DeliverDone();
        Time.ResumeDue();
    }
    std::string ReadFromDisk(const std::string& name) {
        return SafeFile::Read(Folder / name).value_or("none");
    }

    Clocks Time;
    Workers Background{Workers::Mode::Repeatable};
    TestFolder Folder;
    const std::string Long = std::string(2000, 'x');
};

}  // namespace

TEST_F(FileWriterTest, RetriesFailedWrites) {
    FileWriter files;
    Promise<bool> purse, map;
    {
        // Files that wait together are written together or not at all, so the long map holds up the purse.
        FullDisk disk(1000);
        purse = files.Write({{Folder / "purse", "1"}});
        map = files.Write({{Folder / "map", Long}});
        RunFrame();
        EXPECT_FALSE(*purse.TryGet() || *map.TryGet());
        EXPECT_TRUE(files.HasFailedWrites().Value());
        // The purse isn't saved, and no temporary file is left behind.
        EXPECT_EQ(ReadFromDisk("purse") + ReadFromDisk("purse.part"), "nonenone");
        files.Write({{Folder / "purse", "2"}});
        RunFrame();
    }
    RunFrame(FileWriter::SecondsBetweenTries);
    RunFrame();
    EXPECT_EQ(ReadFromDisk("purse"), "2");
    EXPECT_EQ(ReadFromDisk("map"), Long);
    EXPECT_FALSE(files.HasFailedWrites().Value());
}

// Each write has two files, a level and its header.
TEST_F(FileWriterTest, FailedWritesDontBlockOthers) {
    FileWriter files(FileWriter::FailurePolicy::GiveUp);
    auto write = [&](const std::string& name, const std::string& text) {
        return files.Write({{Folder / name + ".lv", text}, {Folder / name + ".mt", "header of " + text}});
    };
    write("old", "1");
    RunFrame();
    {
        FullDisk disk(1000);
        Promise<bool> failed = write("old", Long), other = write("other", "1");
        RunFrame();
        EXPECT_FALSE(*failed.TryGet());
        EXPECT_TRUE(*other.TryGet());
        // The write also fails if there is only room for the first of its files.
        failed = files.Write({{Folder / "old.lv", "2"}, {Folder / "old.mt", Long}});
        RunFrame();
        EXPECT_FALSE(*failed.TryGet());
    }
    // The failed write isn't retried: the player has been told, and may have changed his mind.
    files.Finish();
    EXPECT_EQ(ReadFromDisk("old.lv") + ReadFromDisk("old.mt"), "1header of 1");
}

TEST_F(FileWriterTest, LeavesRoomForMoreImportantFiles) {
    const std::uintmax_t free = std::filesystem::space(Folder / "").available;
    // `level` must leave more space free than the disk has, so it can't write anything.
    FileWriter level(FileWriter::FailurePolicy::Retry, 2 * free), purse;
    Promise<bool> failed = level.Write({{Folder / "level", "1"}}),
                  written = purse.Write({{Folder / "purse", "1"}});
    RunFrame();
    EXPECT_FALSE(*failed.TryGet());
    EXPECT_TRUE(*written.TryGet());
    EXPECT_EQ(ReadFromDisk("level"), "none");
}

// The game may change a file again while a worker is writing it. Here, `Encode` makes the change, because it
// runs during the write.
TEST_F(FileWriterTest, ChangesDuringAWriteAreWrittenToo) {
    for (FileWriter::FailurePolicy policy :
         {FileWriter::FailurePolicy::Retry, FileWriter::FailurePolicy::GiveUp}) {
        FileWriter files(policy);
        Promise<bool> second;
        auto change = [&](const std::string& text) {
            second = files.Write({{Folder / "a", "2"}});
            return text;
        };
        Promise<bool> first = files.Write({{.Path = Folder / "a", .Text = "1", .Encode = change}});
        RunFrame();
        EXPECT_TRUE(*first.TryGet());
        EXPECT_EQ(ReadFromDisk("a"), "1");
        RunFrame();
        EXPECT_TRUE(*second.TryGet());
        EXPECT_EQ(ReadFromDisk("a"), "2");
    }
}

TEST_F(FileWriterTest, WritesOnlyTheLatestVersionAndFinishesAtTheEnd) {
    int written = 0;
    auto count = [&written](const std::string& text) {
        ++written;
        return text;
    };
    Promise<bool> first;
    {
        FileWriter files;
        first = files.Write({{.Path = Folder / "a", .Text = "1", .Encode = count}});
        files.Write({{.Path = Folder / "a", .Text = "2", .Encode = count}});
        RunFrame();
        EXPECT_TRUE(*first.TryGet());
        EXPECT_EQ(ReadFromDisk("a"), "2");
        EXPECT_EQ(written, 1);
        files.Write({{Folder / "a", "3"}});
        files.Write({{Folder / "b", "4"}});
    }
    EXPECT_EQ(ReadFromDisk("a") + ReadFromDisk("b"), "34");
}
