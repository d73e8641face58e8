/*
 * Starts a cutscene in the whole game and steps it frame by frame, to check that the timeline
 * stands still until the shutter opens.
 */
#include "engine/animation/TimelineDirector.h"
#include "game/story/cutscenes/CutscenePlayer.h"
#include "game/ui/shutters/ShutterModel.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

using CutscenePlayerSceneTest = GameOnMap;

// Nobody would see the beginning of a cutscene that plays behind the closed shutter.
TEST_F(CutscenePlayerSceneTest, CutsceneWaitsUntilTheShutterOpens) {
    Ask("cutscene home-at-last");
    RunUntil("entering CutscenePlayerScene");
    CutscenePlayer* player = nullptr;
    while (!player) {
        Game.GetLoop().Step(0.02);
        player = GetWorld().Scene().GetBelow<CutscenePlayer>();
    }
    auto& director = player->Object().Need<TimelineDirector>();
    auto& shutter = Services().Get<ShutterModel>().State();
    int coveredFrames = 0;
    // The limit of 100 frames, two seconds of game time, keeps the test from hanging if the
    // shutter never opens.
    for (; shutter.Value() == ShutterStateEnum::Shown && coveredFrames < 100; ++coveredFrames) {
        EXPECT_EQ(director.Time(), 0);
        Game.GetLoop().Step(0.02);
    }
    // Without covered frames, the loop above would have checked nothing.
    EXPECT_GT(coveredFrames, 1);
    RunUntil("shutter open");
    EXPECT_GT(director.Time(), 0.2);
}
