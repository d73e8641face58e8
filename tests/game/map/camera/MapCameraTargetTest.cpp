#include "game/app/CamerasModel.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/camera/MapCameraTarget.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

namespace {

struct MapCameraTargetTest : GameOnMap {
    Ref<MapLevelObject> Level(int number) {
        for (const auto& [id, level] : Things().Get<MapBuilderModel>().Levels()) {
            if (level->Number == number) return level;
        }
        return {};
    }
    // With its board.
    bool IsInPicture(int number) {
        Vector2 place = Things().Get<CamerasModel>().WorldToViewport(Level(number)->Position().Value().XY());
        return place.X > 0.1f && place.X < 0.9f && place.Y > 0.1f && place.Y < 0.75f;
    }
    void Pass(double seconds) {
        for (double now = 0; now < seconds; now += 0.02) Game.GetLoop().Step(0.02);
    }
};

}  // namespace

TEST_F(MapCameraTargetTest, KeepsWhatComesNextInThePicture) {
    Until("map stage1 ready");
    auto& target = GetWorld().Scene().GetBelow<MapCameraTarget>()->Object().Need<CameraTarget>();
    // Pushed far into the sky.
    target.SetPosition({40, 10}, CameraPositionStateEnum::Move);
    Pass(4);
    EXPECT_TRUE(IsInPicture(1));

    Ask("returning told");
    Ask("win 1");
    Until("Level 2 open");
    Ask("win 2");
    Until("Level 3 open");
    Pass(15);
    // Back from the second level, which he has played once more.
    Things().Get<MapNavigationModel>().SelectInterestingCell.Execute({Level(2)->Cell(), true});
    Pass(4);
    EXPECT_TRUE(IsInPicture(2));
    EXPECT_TRUE(IsInPicture(3));
}
