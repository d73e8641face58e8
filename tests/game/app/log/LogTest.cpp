/*
 * Checks which lines the game's log passes on to the engine's log, and how LogFile copies the
 * engine's lines to a file. The fixture listens to the engine's log and collects the text of each
 * line. Its folder holds both the level settings and the log file, so every test starts without
 * either.
 */
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "game/app/log/Log.h"
#include "game/app/log/LogFile.h"
#include "tests/engine/data/TestFolder.h"

#include <stdexcept>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Corvane::SDK::Core {

using Engine::SafeFile::Read;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct LogTest : testing::Test {
    LogTest() {
        _listener =
            Engine::Log::Listen([this](const Engine::LogLine& line) { LoggedLines.push_back(line.Text); });
    }
    // The listener captures this fixture, so it must be gone before the fixture is.
    ~LogTest() override { Engine::Log::StopListening(_listener); }

    void SetLevels(const std::string& json) {
        Engine::SafeFile::Write(Folder / "Corvane/Settings/Corvane.SDK.Core.LogSettings.json", json);
    }

    // Must stay before Content and Phone, which are initialized with its path.
    TestFolder Folder;
    Engine::Assets Content{Folder / ""};
    Engine::SimulatedDevice Phone{Folder / ""};
    std::vector<std::string> LoggedLines;

private:
    int _listener;
};

}  // namespace

TEST_F(LogTest, EachLoggerWritesFromItsOwnLevelUp) {
    SetLevels(R"({"Production":{"Loggers":[{"Name":"Some","Level":"Verbose"},{"Name":"All","Level":"All"},
                 {"Name":"None","Level":"None"}]}})");
    // The level Verbose still leaves out verbose lines: "Some" starts at Info, and it takes All to
    // get "detail".
    EXPECT_FALSE(Log::IsVerbose("Some"));
    for (const char* logger : {"Some", "All", "None", "Unlisted"}) {
        Log::Verbose(logger, "detail");
        Log::Info(logger, "{0}");
        Log::Error(logger, "fault");
    }
    // An unlisted logger writes errors, while None silences even those. The "{0}" has to come
    // through unchanged when there are no arguments.
    EXPECT_THAT(LoggedLines, ElementsAre("I [Some]: {0}", "E [Some]: fault", "V [All]: detail",
                                         "I [All]: {0}", "E [All]: fault", "E [Unlisted]: fault"));
}

TEST_F(LogTest, ReportsErrorsWithoutItsSettings) {
    auto cause = std::make_exception_ptr(std::runtime_error("cause"));
    Log::Warn("dropped");
    Log::Exception("message");
    Log::Exception("message", cause);
    // The text of the cause stands before the message. Without a cause that place is empty, which
    // leaves two spaces. A cause also gets a line of its own.
    EXPECT_THAT(LoggedLines, ElementsAre("EX [Default]:  message", "EX [Default]: cause message", "cause"));
}

TEST_F(LogTest, CopiesTheLogToAFileOnceALoggerIsUsed) {
    Engine::SafeFile::Write(Folder / "application.log", "the last run's");
    {
        LogFile file;
        file.Construct(Phone);
        Engine::Log::Info("early");
        // Constructing the LogFile doesn't touch the last run's file, and "early" isn't copied.
        EXPECT_EQ(Read(Folder / "application.log"), "the last run's");
        // This line is below the default level and is dropped, but using the logger is enough to
        // start the file afresh.
        Log::Info("dropped");
        Engine::Log::Info("copied");
        EXPECT_EQ(Read(Folder / "application.log"), "copied\n");
        Log::Error("fault");
        EXPECT_THAT(Read(Folder / "application.log").value(),
                    testing::StartsWith("copied\nE [Default]: fault\n    "));
    }
    // The LogFile ended with the block above, so this line must not reach the file.
    Engine::Log::Info("late");
    EXPECT_THAT(Read(Folder / "application.log").value(), Not(HasSubstr("late")));
}

TEST_F(LogTest, StopsWritingTheFileAfterAFailure) {
    // A folder in place of the file makes writing fail.
    std::filesystem::create_directories(Folder / "application.log");
    LogFile file;
    file.Construct(Phone);
    LogFile::Begin();
    Engine::Log::Info("one");
    Engine::Log::Info("two");
    // The failure is reported once, after "one". The line "two" is still logged but causes no
    // second report.
    EXPECT_THAT(LoggedLines,
                ElementsAre("one", "Error while writing log to disk", HasSubstr("Is a directory"), "two"));
}

}  // namespace Corvane::SDK::Core
