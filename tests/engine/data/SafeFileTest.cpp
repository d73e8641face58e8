/*
 * Checks that files are read, written, removed and set aside as a whole, even if a process dies or
 * competes during a write. The last two tests fork real processes for this, and fill the files
 * with one repeated letter, so that a cut or mixed result is easy to recognize. Every test works
 * in a temporary folder of its own.
 */
#include "engine/data/SafeFile.h"
#include "tests/engine/data/TestFolder.h"

#include <chrono>
#include <fstream>
#include <thread>

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Engine;

TEST(SafeFile, WritesReadsAndRemoves) {
    TestFolder folder;
    std::string path = folder / "deep/er/save.json";
    EXPECT_EQ(SafeFile::Read(path), std::nullopt);
    // The folders `deep/er` don't exist yet, so the write has to create them.
    EXPECT_EQ(SafeFile::WriteIfMissingOrEmpty(path, "first"), "first");
    // Existing content wins, and the result tells the caller which content that is.
    EXPECT_EQ(SafeFile::WriteIfMissingOrEmpty(path, "late"), "first");
    // The explicit length keeps the leading zero byte. Without it, the string would be empty.
    SafeFile::Write(path, std::string("\0new", 4));
    EXPECT_EQ(SafeFile::Read(path), std::string("\0new", 4));
    SafeFile::Remove(path);
    // Removing a missing file is no error.
    SafeFile::Remove(path);
    EXPECT_FALSE(SafeFile::Exists(path));
}

TEST(SafeFile, ThrowsIfThePathIsAFolder) {
    TestFolder folder;
    std::filesystem::create_directories(folder / "taken/inside");
    EXPECT_THROW(SafeFile::Write(folder / "taken", "text"), std::runtime_error);
    EXPECT_THROW(SafeFile::Read(folder / "taken"), std::runtime_error);
}

// Reading a silent pipe or an endless device would block the game forever.
TEST(SafeFile, ReadsPipesOnlyOnRequest) {
    TestFolder folder;
    const std::string pipe = folder / "pipe";
    ASSERT_EQ(::mkfifo(pipe.c_str(), 0600), 0);
    // Nobody writes to the pipe yet, so a `Read` that simply opened it would hang here instead of
    // failing.
    for (const std::string& path : {pipe, std::string("/dev/zero")})
        EXPECT_THROW(SafeFile::Read(path), std::system_error) << path;
    // Opening a pipe for writing blocks until somebody opens it for reading, so the writer needs
    // its own thread.
    std::thread writer([&] { std::ofstream(pipe) << "script"; });
    EXPECT_EQ(SafeFile::ReadFileOrPipe(pipe), "script");
    writer.join();
}

TEST(SafeFile, RecoversACompleteNewFileIfTheRealOneIsMissing) {
    TestFolder folder;
    // A `.new` file is taken as complete and replaces the missing one. A `.part` file may hold
    // half a text, like this one, and is ignored.
    std::ofstream(folder / "a.new") << "whole";
    std::ofstream(folder / "b.part") << "ha";
    EXPECT_EQ(SafeFile::Read(folder / "a"), "whole");
    EXPECT_EQ(SafeFile::Read(folder / "b"), std::nullopt);
}

TEST(SafeFile, KeepsEveryDamagedFile) {
    TestFolder folder;
    std::string path = folder / "save";
    std::string damagedPaths[2];
    for (int i = 0; i < 2; ++i) {
        SafeFile::Write(path, std::to_string(i));
        // The file moves to the returned path, which has to differ in the second round, or the "0"
        // would be lost.
        damagedPaths[i] = SafeFile::SetAside(path);
        EXPECT_FALSE(SafeFile::Exists(path));
    }
    EXPECT_EQ(SafeFile::Read(damagedPaths[0]), "0");
    EXPECT_EQ(SafeFile::Read(damagedPaths[1]), "1");
}

// A process that does nothing but save is killed again and again.
TEST(SafeFile, IsWholeAfterAKillAtAnyMoment) {
    TestFolder folder;
    std::string path = folder / "save";
    // Both the letters and the lengths differ, so a cut text or a leftover tail matches neither.
    const std::string contents[] = {std::string(300000, 'a'), std::string(200000, 'b')};
    SafeFile::Write(path, contents[0]);
    // The kill comes after 500 to 5843 microseconds, 137 later in each round, so it hits different
    // stages of a write.
    for (int round = 0; round < 40; ++round) {
        pid_t saver = ::fork();
        if (saver == 0) {
            for (int i = 0;; ++i) SafeFile::Write(path, contents[i % 2]);
        }
        ::usleep(static_cast<useconds_t>(500 + round * 137));
        ::kill(saver, SIGKILL);
        ::waitpid(saver, nullptr, 0);
        std::string found = SafeFile::Read(path).value();
        ASSERT_TRUE(found == contents[0] || found == contents[1])
            << "round " << round << ": " << found.size();
    }
}

// If the game is started twice, both processes may save at the same time.
TEST(SafeFile, TwoProcessesDoNotSpoilEachOthersWrites) {
    TestFolder folder;
    std::string path = folder / "save";
    pid_t writers[2];
    for (int i = 0; i < 2; ++i) {
        writers[i] = ::fork();
        if (writers[i] != 0) continue;
        // The child has to leave through `_exit`. Otherwise, it would return into the test runner
        // and go on with the remaining tests. A failed write becomes exit code 1.
        try {
            for (int round = 0; round < 50; ++round) {
                SafeFile::Write(path, std::string(100000, i == 0 ? 'a' : 'b'));
                // Give the other process a chance to write: a game pauses between writes, too.
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
        } catch (...) {
            ::_exit(1);
        }
        ::_exit(0);
    }
    for (pid_t writer : writers) {
        int status = -1;
        ::waitpid(writer, &status, 0);
        EXPECT_EQ(status, 0);
    }
    std::string content = SafeFile::Read(path).value();
    // Either process may have written last, but all letters must be its own. An empty file fails,
    // too, because the lengths differ.
    EXPECT_EQ(content, std::string(100000, content[0]));
}
