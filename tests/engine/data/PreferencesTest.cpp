/*
 * Checks that preferences outlast a restart, a full disk and damaged files. A test plays a restart
 * by destroying one `Preferences` and constructing another on the same path, inside a temporary
 * folder of its own. Changes are saved after a short delay, so the fixture moves time by hand, one
 * frame after another, and a test can look at the disk before and after the save is due.
 */
#include "engine/base/Log.h"
#include "engine/data/Preferences.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Workers.h"
#include "tests/engine/data/FullDisk.h"
#include "tests/engine/data/TestFolder.h"

#include <fstream>
#include <random>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct PreferencesTest : testing::Test {
    Clocks Time;
    Workers Background{Workers::Mode::Repeatable};
    TestFolder Folder;
    std::string Path = Folder / "preferences.json";

    // Moves the clock on first, then hands over the results of background work, and last resumes
    // the waits that are due at the new time.
    void RunFrame(double seconds) {
        Time.BeginFrame(seconds);
        Background.DeliverResults();
        Time.ResumeDueWaits();
    }
};

}  // namespace

TEST_F(PreferencesTest, KeepsValuesByNameAndKind) {
    {
        Preferences preferences(Path);
        preferences.SetInt("language", 3);
        preferences.SetText("queue", "{\"a\":\"ü\"}");
    }
    // No frame has run and `Save` wasn't called, so the values reached the file when the first
    // object was destroyed.
    Preferences preferences(Path);
    EXPECT_EQ(preferences.GetInt("language", 7), 3);
    EXPECT_EQ(preferences.GetText("queue"), "{\"a\":\"ü\"}");
    EXPECT_FALSE(preferences.Has("other"));
    // A value of the other kind counts as missing, so the caller's default comes back: 7 for the
    // text, and "none" for the number 3 below.
    EXPECT_EQ(preferences.GetInt("queue", 7), 7);
    EXPECT_EQ(preferences.GetText("language", "none"), "none");
}

TEST_F(PreferencesTest, SavesAtOnceOnRequest) {
    Subject<> finishWritesRequested;
    Preferences preferences(Path, finishWritesRequested);
    preferences.SetInt("a", 1);
    finishWritesRequested.Next();
    EXPECT_TRUE(SafeFile::Exists(Path));
    // Nothing has changed since the last write, yet the second request must bring the file back.
    SafeFile::Remove(Path);
    finishWritesRequested.Next();
    EXPECT_TRUE(SafeFile::Exists(Path));
}

TEST_F(PreferencesTest, WritesADeletedFileAgain) {
    SafeFile::Write(Path, R"({"a":1})");
    {
        Preferences preferences(Path);
        // No value is set after loading, so the destructor mustn't skip its write merely because
        // nothing has changed.
        SafeFile::Remove(Path);
    }
    EXPECT_EQ(Preferences(Path).GetInt("a"), 1);
}

TEST_F(PreferencesTest, SavesSoonAfterChanges) {
    Preferences preferences(Path);
    preferences.SetInt("a", 1);
    preferences.SetInt("b", 2);
    // Both changes are saved together, 0.25 s after the first.
    RunFrame(0.1);
    EXPECT_FALSE(SafeFile::Exists(Path));
    // Five more frames bring the time to 0.6 s, well past the 0.25 s.
    for (int i = 0; i < 5; ++i) RunFrame(0.1);
    std::string saved = SafeFile::Read(Path).value();
    EXPECT_EQ(Json::Parse(saved).ToText(), R"({"a":1,"b":2})");
    // After `Save`, the delayed save still runs, but doesn't bring back old values.
    preferences.SetInt("a", 3);
    EXPECT_TRUE(preferences.Save());
    for (int i = 0; i < 5; ++i) RunFrame(0.1);
    EXPECT_EQ(Json::Parse(SafeFile::Read(Path).value()).At("a").AsInt(0, 9), 3);
}

TEST_F(PreferencesTest, RetriesAWriteThatTheDiskRefused) {
    Preferences preferences(Path);
    preferences.SetInt("language", 3);
    {
        FullDisk disk;
        for (int i = 0; i < 5; ++i) RunFrame(0.1);
        EXPECT_FALSE(preferences.Save());
    }
    // The object is still alive and no value changes any more, so the file can only come from a
    // repeated try, not from the destructor or a new change.
    RunFrame(FileWriter::SecondsBetweenTries);
    RunFrame(0.1);
    EXPECT_TRUE(SafeFile::Exists(Path));
}

TEST_F(PreferencesTest, KeepsADamagedFileAside) {
    // The three texts are cut-off JSON, an empty file, and valid JSON that isn't an object.
    for (const char* damaged : {"{\"a\":1", "", "[1]"}) {
        SafeFile::Write(Path, damaged);
        Preferences preferences(Path);
        EXPECT_FALSE(preferences.Has("a"));
        preferences.SetInt("a", 2);
    }
    // The first damaged file gets the plain suffix and the third one a number, so later damage
    // doesn't overwrite what was kept earlier.
    EXPECT_EQ(SafeFile::Read(Path + ".damaged"), "{\"a\":1");
    EXPECT_EQ(SafeFile::Read(Path + ".damaged3"), "[1]");
}

// An unreadable file mustn't be overwritten: it may be readable next time. Here, a folder is in its place.
TEST_F(PreferencesTest, LeavesUnreadableFilesAlone) {
    Folder.Write("preferences.json/inside", "x");
    {
        Preferences preferences(Path);
        preferences.SetInt("a", 1);
        // The value still works in memory, although it can't be saved.
        EXPECT_EQ(preferences.GetInt("a"), 1);
        EXPECT_FALSE(preferences.Save());
    }
    EXPECT_EQ(SafeFile::Read(Folder / "preferences.json/inside"), "x");
}

TEST_F(PreferencesTest, SurvivesDamageOfAnyKind) {
    Log::SetPrintLevel(LogLevel::Exception);
    std::minstd_rand random(std::random_device{}());
    const std::string intact = R"({"a":12,"b":0.5,"c":"text \u00fc"})";
    for (int i = 0; i < 10000; ++i) {
        std::string damaged = intact;
        // Changes 0 to 3 bytes, so intact files take part as well.
        for (int changes = static_cast<int>(random() % 4); changes > 0; --changes)
            damaged[random() % damaged.size()] = static_cast<char>(random());
        // The new length is 0 to 67 for the 34 characters of `intact`: the text is either cut or
        // padded with zero bytes.
        if (random() % 3 == 0) damaged.resize(random() % (2 * damaged.size()));
        // Remove the old file first. Overwriting it would be slow, because some file systems then flush it to
        // the disk.
        std::filesystem::remove(Path);
        std::ofstream(Path) << damaged;
        Preferences preferences(Path);
        for (const char* name : {"a", "b", "c"}) {
            // Nobody can predict the values here, so the test only demands that both getters cope
            // with whatever was parsed.
            preferences.GetInt(name);
            preferences.GetText(name);
        }
        // Whether or not the data could be parsed, it is still on disk.
        ASSERT_EQ(SafeFile::Read(SafeFile::Exists(Path) ? Path : Path + ".damaged"), damaged);
        // Frees the plain suffix. Otherwise, the next damaged file would get a numbered name, and
        // the check above would read an old one.
        std::filesystem::remove(Path + ".damaged");
    }
}
