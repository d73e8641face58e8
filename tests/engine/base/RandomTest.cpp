#include "engine/base/Random.h"

#include <vector>

#include <gtest/gtest.h>

using namespace Engine;

TEST(Random, GivesTheSameNumbersOnEveryMachine) {
    Random random(7);
    std::vector<int> cards{0, 1, 2, 3, 4, 5, 6, 7};
    random.Shuffle(cards);
    EXPECT_EQ(random.Next(), 6051947643683389182u);
    EXPECT_EQ(cards, (std::vector<int>{1, 4, 5, 2, 6, 0, 3, 7}));
}

TEST(Random, StaysWithinItsRange) {
    Random random;
    int counts[3] = {};
    for (int i = 0; i < 3000; ++i) {
        counts[random.Range(-1, 2) + 1]++;
        float value = random.Value();
        ASSERT_TRUE(value >= 0 && value <= 1);
    }
    for (int count : counts) EXPECT_NEAR(count, 1000, 150);
    EXPECT_EQ(random.Range(5, 5), 5);
    EXPECT_EQ(random.Range(5, 2), 5);
}
