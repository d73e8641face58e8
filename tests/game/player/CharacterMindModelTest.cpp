#include "engine/flow/Clocks.h"
#include "game/player/CharacterMindModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(CharacterMindModel, ShowsTheNewestActiveThought) {
    using enum CharacterThoughtsEnum;
    Clocks clocks;
    CharacterMindModel mind;
    std::vector<CharacterThoughtsEnum> shown;
    auto listening =
        mind.Thoughts().Subscribe([&](CharacterThoughtsEnum thought) { shown.push_back(thought); });
    auto lever = mind.ThinkControlled(Switch);
    auto fire = mind.ThinkControlled(Fire);
    lever.Dispose();
    // The shortest possible period is 0.1 seconds.
    mind.SetThinkPeriod(0);
    mind.ThinkForAMoment(Aldwen);
    clocks.BeginFrame(0.05);
    clocks.ResumeDue();
    fire.Dispose();
    EXPECT_EQ(shown, (std::vector{Switch, Fire, Fire, Aldwen, Aldwen}));
    clocks.BeginFrame(0.1);
    clocks.ResumeDue();
    EXPECT_EQ(shown.back(), None);
}
