#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "engine/scripts/PlayState.h"
#include "engine/scripts/Robot.h"
#include "game/app/program/GameProgram.h"
#include "tests/engine/data/TestFolder.h"
#include "tools/AllocationCount.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The whole game, played by the robot.
class PlayedGame {
public:
    PlayedGame(Window::Kind kind, Vector2Int size) : _screen(kind, {.Size = size}) { SetDrawn(false); }

    void SetDrawn(bool isDrawn) { _game.GetLoop().SetDrawn(isDrawn); }
    void Play(const std::string& script) { EXPECT_TRUE(_robot.Play(ParseRobotScript(script))); }
    long AllocationsOf(int frames) {
        long before = allocationCount;
        for (int i = 0; i < frames; ++i) _runner.Frame(1.0 / 60);
        return allocationCount - before;
    }
    PlayState State() { return StateOf(_game.GetLoop().GetWorld()); }

private:
    TestFolder _data;
    Assets _assets{"assets"};
    Window _screen;
    AudioEngine _audio{AudioEngine::Kind::None};
    SimulatedDevice _device{_data / ""};
    Quarro::GameProgram _game{_device, Workers::Mode::Repeatable};
    FrameRunner _runner{_screen, _audio, _device, _game.GetLoop()};
    Robot _robot{_runner, _screen, _game.GetLoop(), ""};
};

}  // namespace

TEST(PlayedLevelTest, EndsAlikeOnEveryScreen) {
    for (const char* level : {"08-least", "22-least"}) {
        SCOPED_TRACE(level);
        auto end = [level](Vector2Int size) {
            PlayedGame game(Window::Kind::None, size);
            game.Play(SafeFile::Read(std::string("tests/play/levels/") + level + ".robot").value());
            PlayState state = game.State();
            // A wide screen shows more, so the view stops elsewhere.
            state.erase("camera");
            return state;
        };
        PlayState usual = end({1280, 720});
        EXPECT_EQ(Difference(usual, end({2340, 1080})), "");
        EXPECT_EQ(Difference(usual, end({1024, 768})), "");
    }
}

TEST(PlayedLevelTest, AllocatesNothingWhileWalkersGoAbout) {
    PlayedGame game(Window::Kind::None, {1280, 720});
    game.Play("until progress within 5\nask level 08-dig-in\nuntil Idle within 12\nwait 10");
    EXPECT_EQ(game.AllocationsOf(1800), 0);
}

// What is drawn for the first time needs room, and some of it is drawn ahead: so only the second run counts.
TEST(PlayedLevelTest, AllocatesNothingWhilePelkoRunsAndIsDrawn) {
    PlayedGame game(Window::Kind::Offscreen, {160, 90});
    game.Play("until progress within 5\nask level 22-one-of-them-is-yours\nuntil Idle within 12");
    game.SetDrawn(true);
    game.Play("wait 3");
    long allocations = -1;
    for (int run = 0; run < 2; ++run) {
        game.Play("press key Right\nwait 0.4");
        allocations = game.AllocationsOf(30);
        game.Play("release key Right\nkey Left 0.9\nwait 0.5");
    }
    EXPECT_EQ(allocations, 0);
}
