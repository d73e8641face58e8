#include "engine/data/SafeFile.h"
#include "tests/game/PlayedGame.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(PlayedLevelTest, EndsTheSameOnEveryScreen) {
    for (const char* level : {"08-least", "22-least"}) {
        SCOPED_TRACE(level);
        auto playToEnd = [level](Vector2Int size) {
            PlayedGame game(Window::Kind::None, size);
            game.Play(SafeFile::Read(std::string("tests/play/levels/") + level + ".robot").value());
            StateSnapshot state = game.State();
            // Wide screens show more, so the camera stops in a different position.
            state.erase("camera");
            return state;
        };
        StateSnapshot usualState = playToEnd({1280, 720});
        EXPECT_EQ(DescribeDifference(usualState, playToEnd({2340, 1080})), "");
        EXPECT_EQ(DescribeDifference(usualState, playToEnd({1024, 768})), "");
    }
}

TEST(PlayedLevelTest, AllocatesNothingWhileWalkersGoAbout) {
    PlayedGame game(Window::Kind::None, {1280, 720});
    game.Play("until progress within 5\nask level 08-dig-in\nuntil Idle within 12\nwait 10");
    EXPECT_EQ(game.RunAndCountAllocations(1800), 0);
}

// The first run may allocate memory, since art is rendered when it is first drawn, or shortly before. So only
// the second run counts.
TEST(PlayedLevelTest, AllocatesNothingWhilePelkoRunsAndIsDrawn) {
    PlayedGame game(Window::Kind::Offscreen, {160, 90});
    game.Play("until progress within 5\nask level 22-one-of-them-is-yours\nuntil Idle within 12");
    game.SetDrawsFrames(true);
    game.Play("wait 3");
    long allocations = -1;
    for (int run = 0; run < 2; ++run) {
        game.Play("press key Right\nwait 0.4");
        allocations = game.RunAndCountAllocations(30);
        game.Play("release key Right\nkey Left 0.9\nwait 0.5");
    }
    EXPECT_EQ(allocations, 0);
}
