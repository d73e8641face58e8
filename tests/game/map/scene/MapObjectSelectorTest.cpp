#include "tests/game/PlayedGame.h"

#include <gtest/gtest.h>

using namespace Quarro;

// `MapActionHint` looks up every frame what Enter would do to the selected object, so that must not allocate.
TEST(MapObjectSelectorTest, AllocatesNothingWhileAGateIsSelected) {
    PlayedGame game(Window::Kind::None, {1280, 720});
    game.Play("ask returning told\nuntil map stage1 ready within 20");
    for (int level = 1; level <= 7; ++level) game.Play("ask win " + std::to_string(level) + "\nwait 2");
    game.Play("until Gate open within 20\nkey Down until points at Gate within 5\nwait 3");
    EXPECT_EQ(game.RunAndCountAllocations(100), 0);
}
