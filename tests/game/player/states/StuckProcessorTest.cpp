#include "game/player/states/StuckProcessor.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(StuckProcessor, StopsPushingForAMomentWhenStuck) {
    using enum DirectionEnum;
    struct {
        Vector2 Velocity;
        bool IsGrounded;
        std::string Expected;
    } cases[] = {
        // Pelko is stuck to a wall, falls along it, or stands on the ground. One letter per step: 'p' if his
        // push is let through, '-' if it is ignored. After a few ignored pushes, all are let through for at
        // least 0.3 seconds, even if he is still stuck.
        {{0, -0.1f}, false, "pppppp------" + std::string(18, 'p')},
        {{0, -0.3f}, false, std::string(30, 'p')},
        {{0, 0}, true, std::string(30, 'p')},
    };
    for (const auto& each : cases) {
        StuckProcessor processor;
        std::string pushes;
        for (int step = 0; step < 30; ++step) {
            DirectionEnum direction =
                processor.FixDirection(Right | Down, each.Velocity, each.IsGrounded, 0.02f);
            EXPECT_TRUE(Contains(direction, Down));
            pushes += Contains(direction, Right) ? 'p' : '-';
        }
        EXPECT_EQ(pushes, each.Expected);
    }
}
