#include "engine/base/Random.h"
#include "game/app/tools/RandomizerWithNoDuplicates.h"

#include <set>

#include <gtest/gtest.h>

using Quarro::Utils::RandomizerWithNoDuplicates;

TEST(RandomizerWithNoDuplicates, PicksEachOncePerRoundAndNoneTwiceInARow) {
    std::set<int> firstPicks;
    for (int time = 0; time < 50; ++time) {
        RandomizerWithNoDuplicates randomizer;
        int previous = -1;
        for (int round = 0; round < 20; ++round) {
            std::set<int> picks;
            for (int i = 0; i < 3; ++i) {
                int next = randomizer.Next(3);
                ASSERT_NE(next, previous);
                picks.insert(previous = next);
                if (round == 0 && i == 0) firstPicks.insert(next);
            }
            ASSERT_EQ(picks, (std::set{0, 1, 2}));
        }
    }
    // A side effect: the very first pick is never the list's last item.
    EXPECT_EQ(firstPicks, (std::set{0, 1}));
}

TEST(RandomizerWithNoDuplicates, StartsOverWhenTheListChangesLength) {
    RandomizerWithNoDuplicates randomizer;
    EXPECT_EQ(randomizer.Next(0), -1);
    EXPECT_EQ(randomizer.Next(1), 0);
    randomizer.Next(5);
    std::set<int> picks{randomizer.Next(2), randomizer.Next(2)};
    EXPECT_EQ(picks, (std::set{0, 1}));
}

// If picking sounds used up the game's random numbers, one sound more or less would change how a level plays.
TEST(RandomizerWithNoDuplicates, DoesNotAffectRandomnessInPlay) {
    Engine::Random::Gameplay().SetSeed(5);
    RandomizerWithNoDuplicates randomizer;
    for (int i = 0; i < 5; ++i) randomizer.Next(3);
    EXPECT_EQ(Engine::Random::Gameplay().Next(), Engine::Random(5).Next());
}
