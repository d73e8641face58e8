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
        Background.DeliverResults();
        Time.ResumeDueWaits();
    }
    std::string ReadFromDisk(const std::string& name) {
        return SafeFile::Read(Folder / name).value_or("none");
    }

    Clocks Time;
    Workers Background{Workers::Mode::Repeatable};
    TestFolder Folder;
    const std::string LongText = std::string(2000, 'x');
};

}  // namespace

TEST_F(FileWriterTest, RetriesFailedWrites) {
    FileWriter writer;
    Promise<bool> purseSaved, mapSaved;
    {
        // Files that wait together are written together or not at all, so the long map holds up the purse.
        FullDisk disk(1000);
        purseSaved = writer.Write({{Folder / "purse", "1"}});
        mapSaved = writer.Write({{Folder / "map", LongText}});
        RunFrame();
        EXPECT_FALSE(*purseSaved.TryGet() || *mapSaved.TryGet());
        EXPECT_TRUE(writer.HasFailedWrites().Value());
        // The purse isn't saved, and no temporary file is left behind.
        EXPECT_EQ(ReadFromDisk("purse") + ReadFromDisk("purse.part"), "nonenone");
        writer.Write({{Folder / "purse", "2"}});
        RunFrame();
    }
    RunFrame(FileWriter::SecondsBetweenTries);
    RunFrame();
    EXPECT_EQ(ReadFromDisk("purse"), "2");
    EXPECT_EQ(ReadFromDisk("map"), LongText);
    EXPECT_FALSE(writer.HasFailedWrites().Value());
}

// Each write has two files, a level and its header.
TEST_F(FileWriterTest, FailedWritesDontBlockOthers) {
    FileWriter writer(FileWriter::FailurePolicy::GiveUp);
    auto write = [&](const std::string& name, const std::string& text) {
        return writer.Write({{Folder / name + ".lv", text}, {Folder / name + ".mt", "header of " + text}});
    };
    write("old", "1");
    RunFrame();
    {
        FullDisk disk(1000);
        Promise<bool> oldSaved = write("old", LongText), otherSaved = write("other", "1");
        RunFrame();
        EXPECT_FALSE(*oldSaved.TryGet());
        EXPECT_TRUE(*otherSaved.TryGet());
        // The write also fails if there is only room for the first of its files.
        oldSaved = writer.Write({{Folder / "old.lv", "2"}, {Folder / "old.mt", LongText}});
        RunFrame();
        EXPECT_FALSE(*oldSaved.TryGet());
    }
    // The failed write isn't retried: the player has been told, and may have changed his mind.
    writer.Finish();
    EXPECT_EQ(ReadFromDisk("old.lv") + ReadFromDisk("old.mt"), "1header of 1");
}

TEST_F(FileWriterTest, LeavesRoomForMoreImportantFiles) {
    const std::uintmax_t freeBytes = std::filesystem::space(Folder / "").available;
    // `levelWriter` must leave more space free than the disk has, so it can't write anything.
    FileWriter levelWriter(FileWriter::FailurePolicy::Retry, 2 * freeBytes), purseWriter;
    Promise<bool> levelSaved = levelWriter.Write({{Folder / "level", "1"}}),
                  purseSaved = purseWriter.Write({{Folder / "purse", "1"}});
    RunFrame();
    EXPECT_FALSE(*levelSaved.TryGet());
    EXPECT_TRUE(*purseSaved.TryGet());
    EXPECT_EQ(ReadFromDisk("level"), "none");
}

// The game may change a file again while a worker is writing it. Here, `Encode` makes the change, because it
// runs during the write.
TEST_F(FileWriterTest, ChangesDuringAWriteAreWrittenToo) {
    for (FileWriter::FailurePolicy policy :
         {FileWriter::FailurePolicy::Retry, FileWriter::FailurePolicy::GiveUp}) {
        FileWriter writer(policy);
        Promise<bool> secondSaved;
        auto changeAgain = [&](const std::string& text) {
            secondSaved = writer.Write({{Folder / "a", "2"}});
            return text;
        };
        Promise<bool> firstSaved = writer.Write({{.Path = Folder / "a", .Text = "1", .Encode = changeAgain}});
        RunFrame();
        EXPECT_TRUE(*firstSaved.TryGet());
        EXPECT_EQ(ReadFromDisk("a"), "1");
        RunFrame();
        EXPECT_TRUE(*secondSaved.TryGet());
        EXPECT_EQ(ReadFromDisk("a"), "2");
    }
}

TEST_F(FileWriterTest, WritesOnlyTheLatestVersionAndFinishesAtTheEnd) {
    int encodings = 0;
    auto countEncodings = [&encodings](const std::string& text) {
        ++encodings;
        return text;
    };
    Promise<bool> firstSaved;
    {
        FileWriter writer;
        firstSaved = writer.Write({{.Path = Folder / "a", .Text = "1", .Encode = countEncodings}});
        writer.Write({{.Path = Folder / "a", .Text = "2", .Encode = countEncodings}});
        RunFrame();
        EXPECT_TRUE(*firstSaved.TryGet());
        EXPECT_EQ(ReadFromDisk("a"), "2");
        EXPECT_EQ(encodings, 1);
        writer.Write({{Folder / "a", "3"}});
        writer.Write({{Folder / "b", "4"}});
    }
    EXPECT_EQ(ReadFromDisk("a") + ReadFromDisk("b"), "34");
}
