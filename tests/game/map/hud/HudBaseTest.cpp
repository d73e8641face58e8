#include "engine/scene/World.h"
#include "game/app/App.h"
#include "game/map/hud/HudBase.h"

#include <gtest/gtest.h>

using namespace Quarro;

// `Pulse` makes the board grow for 45 frames, then shrink for 45. The second call must not restart it.
TEST(HudBaseTest, KeepsPulsingWhenPulseIsCalledAgain) {
    App game;
    SceneObject& board = game.GetLoop().GetWorld().Scene().AddChild("Board");
    auto& hud = board.Add<HudBase>();
    for (float size : {1.15f, 1.0f}) {
        hud.Pulse(board);
        for (int frame = 0; frame < 45; ++frame) game.GetLoop().Step(0.02);
        EXPECT_NEAR(board.LocalScale().X, size, 0.01);
    }
}
