/*
 * Checks that a seed gives a fixed sequence and that numbers stay in their range.
 */
#include "engine/base/Random.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Random, GivesTheSameNumbersOnEveryMachine) {
    Random random(7);
    EXPECT_EQ(random.Next(), 7191089600892374487u);
    for (int expected : {4, 46, 3, 74}) EXPECT_EQ(random.Range(0, 100), expected);
}

TEST(Random, StaysWithinItsRange) {
    Random random;
    int counts[3] = {};
    for (int i = 0; i < 3000; ++i) {
        // The upper bound is excluded: -1, 0 and 1 become the indices 0 to 2.
        counts[random.Range(-1, 2) + 1]++;
        float value = random.Value();
        ASSERT_TRUE(value >= 0 && value <= 1);
    }
    for (int count : counts) EXPECT_NEAR(count, 1000, 150);
    // An empty or reversed range gives its lower bound.
    EXPECT_EQ(random.Range(5, 5), 5);
    EXPECT_EQ(random.Range(5, 2), 5);
}
