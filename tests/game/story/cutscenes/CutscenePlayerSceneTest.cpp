#include "engine/animation/TimelineDirector.h"
#include "game/story/cutscenes/CutscenePlayer.h"
#include "game/ui/shutters/ShutterModel.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

using CutscenePlayerSceneTest = GameOnMap;

// On a phone, the cutscene might otherwise begin before its images have been loaded.
TEST_F(CutscenePlayerSceneTest, NothingHappensBehindTheShutter) {
    Ask("cutscene home-at-last");
    Until("entering CutscenePlayerScene");
    CutscenePlayer* player = nullptr;
    while (!player) {
        Game.GetLoop().Step(0.02);
        player = GetWorld().Scene().GetBelow<CutscenePlayer>();
    }
    auto& director = player->Object().Need<TimelineDirector>();
    auto& shutter = Services().Get<ShutterModel>().State();
    int covered = 0;
    for (; shutter.Value() == ShutterStateEnum::Shown && covered < 100; ++covered) {
        EXPECT_EQ(director.Time(), 0);
        Game.GetLoop().Step(0.02);
    }
    EXPECT_GT(covered, 1);
    Until("shutter open");
    EXPECT_GT(director.Time(), 0.2);
}
