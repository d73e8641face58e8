/*
 * Checks which thought is shown while lasting and momentary ones overlap, on a clock moved by
 * hand.
 */
#include "engine/flow/Clocks.h"
#include "game/player/CharacterMindModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(CharacterMindModel, ShowsTheNewestActiveThought) {
    using enum CharacterThoughtsEnum;
    Clocks clocks;
    CharacterMindModel mind;
    std::vector<CharacterThoughtsEnum> shownThoughts;
    auto subscription =
        mind.Thoughts().Subscribe([&](CharacterThoughtsEnum thought) { shownThoughts.push_back(thought); });
    auto leverThought = mind.ThinkControlled(Switch);
    auto fireThought = mind.ThinkControlled(Fire);
    leverThought.Dispose();
    // The shortest possible period is 0.1 seconds.
    mind.SetThinkPeriod(0);
    mind.ThinkForAMoment(Aldwen);
    clocks.BeginFrame(0.05);
    clocks.ResumeDueWaits();
    fireThought.Dispose();
    // Ending a thought publishes the current one again, even if it hasn't changed. Ending the
    // lever's gives the second `Fire`, and ending the fire's gives the second `Aldwen`.
    EXPECT_EQ(shownThoughts, (std::vector{Switch, Fire, Fire, Aldwen, Aldwen}));
    clocks.BeginFrame(0.1);
    clocks.ResumeDueWaits();
    EXPECT_EQ(shownThoughts.back(), None);
}
