#include "engine/graphics/Window.h"
#include "game/app/CamerasModel.h"
#include "game/economy/ui/CurrencyEntry.h"
#include "game/economy/ui/EnergyTimer.h"
#include "game/input/InputModel.h"
#include "game/input/InputSource.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/camera/MapCameraTarget.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

namespace {

// A base class, since the window must exist before the game starts and looks for it.
struct WindowHolder {
    Window Screen{Window::Kind::None, {}};
};

struct MapCameraTargetTest : WindowHolder, GameOnMap {
    Ref<MapLevelObject> Level(int number) {
        for (const auto& [id, level] : Services().Get<MapBuilderModel>().Levels()) {
            if (level->Number == number) return level;
        }
        return {};
    }
    // Whether the level can be seen together with the number and stars above it.
    bool IsLevelInView(int number) {
        Vector2 onScreen =
            Services().Get<CamerasModel>().WorldToViewport(Level(number)->Position().Value().XY());
        return onScreen.X > 0.1f && onScreen.X < 0.9f && onScreen.Y > 0.1f && onScreen.Y < 0.75f;
    }
    bool IsUnderPurse(Vector2 worldPoint) {
        Vector2 canvasPoint = Services().Get<CamerasModel>().WorldToUi(worldPoint);
        bool isUnder = false;
        auto check = [&](const Component& entry) {
            isUnder |= UiRect::Of(entry.Object())->BoundsOnCanvas().Contains(canvasPoint);
        };
        GetWorld().Scene().ForEachBelow<CurrencyEntry>(false, check);
        GetWorld().Scene().ForEachBelow<EnergyTimer>(false, check);
        return isUnder;
    }
    void Run(double seconds) {
        for (double now = 0; now < seconds; now += 0.02) Game.GetLoop().Step(0.02);
    }
};

}  // namespace

TEST_F(MapCameraTargetTest, KeepsTheNextLevelInView) {
    RunUntil("map stage1 ready");
    auto& target = GetWorld().Scene().GetBelow<MapCameraTarget>()->Object().Need<CameraTarget>();
    // Moves the camera far into the sky.
    target.SetPosition({40, 10}, CameraPositionStateEnum::Move);
    Run(4);
    EXPECT_TRUE(IsLevelInView(1));

    Ask("returning told");
    Ask("win 1");
    RunUntil("Level 2 open");
    Ask("win 2");
    RunUntil("Level 3 open");
    Run(15);
    // Moves the view to level 2, as when the player returns from playing it again.
    Services().Get<MapNavigationModel>().SelectInterestingCell.Execute({Level(2)->Cell(), true});
    Run(4);
    EXPECT_TRUE(IsLevelInView(2));
    EXPECT_TRUE(IsLevelInView(3));
}

TEST_F(MapCameraTargetTest, ViewStopsNearTheLandWhileTheStickIsHeld) {
    RunUntil("map stage1 ready");
    InputSource stick;
    Subscription binding = Services().Get<InputModel>().BindSource(stick);
    auto levelOnScreen = [&] {
        return Services().Get<CamerasModel>().WorldToViewport(Level(1)->Position().Value().XY());
    };
    for (Vector2 direction : {Vector2(1, 0), Vector2(-1, 0), Vector2(0, 1)}) {
        stick.Raw.Set(direction);
        Run(4);
        const Vector2 restingPlace = levelOnScreen();
        for (int i = 0; i < 20; ++i) {
            Run(0.1);
            EXPECT_LT(Distance(levelOnScreen(), restingPlace), 0.01f);
        }
        EXPECT_TRUE(IsLevelInView(1));
        stick.Raw.Set({});
        Run(3);
        EXPECT_TRUE(IsLevelInView(1));
    }
}

// Tries every place that the player can select, on screens of different shapes.
TEST_F(MapCameraTargetTest, KeepsTheSelectedPlaceAndTheNextArrowVisible) {
    RunUntil("map stage1 ready");
    Ask("returning told");
    // While energy is below its limit, the purse also shows a timer, and so covers more of the map.
    Ask("earn Energy -5");
    int visibleArrows = 0;
    for (int next = 2; next <= 6; ++next) {
        Ask(("win " + std::to_string(next - 1)).c_str());
        RunUntil("Level " + std::to_string(next) + " open");
        Run(12);
        for (Vector2Int size : {Vector2Int(1280, 720), Vector2Int(1024, 768), Vector2Int(2400, 1080)}) {
            Screen.SetSize(size);
            const auto& map = Services().Get<MapBuilderModel>();
            for (const Ref<MapObject>& object : map.Objects()) {
                if (map.SelectableObjectAt(object->Cell()) != object) continue;
                Services().Get<MapNavigationModel>().SelectInterestingCell.Execute({object->Cell(), true});
                Run(3);
                SCOPED_TRACE(testing::Message() << "level " << next << " from " << object->Cell().X << " "
                                                << object->Cell().Y << " on " << size.X);
                auto& cameras = Services().Get<CamerasModel>();
                Vector2 onScreen = cameras.WorldToViewport(object->Position().Value().XY());
                EXPECT_TRUE(onScreen.X > 0.05f && onScreen.X < 0.95f && onScreen.Y > 0.05f &&
                            onScreen.Y < 0.8f);
                // A point on the arrow above the next level. The arrow is 0.3 units wide there.
                Vector2 arrow = Level(next)->Position().Value().XY() + Vector2(0, 0.95f);
                visibleArrows += cameras.WorldToViewport(arrow).X > 0 && cameras.WorldToViewport(arrow).Y < 1;
                for (float offsetX : {-0.14f, 0.14f}) EXPECT_FALSE(IsUnderPurse(arrow + Vector2(offsetX, 0)));
            }
        }
    }
    // An arrow outside the view can't be hidden by the purse, so the test needs enough that are in view.
    EXPECT_GT(visibleArrows, 20);
}
