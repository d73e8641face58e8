/*
 * Opens the window of a level on the map and checks that it follows changes in the models behind
 * it. The tests publish a new selection or merge new progress, step the loop for some frames, and
 * then read the window's objects in the scene.
 */
#include "engine/ui/UiRect.h"
#include "game/content/items/CollectableItem.h"
#include "game/economy/shop/BoostInfoButton.h"
#include "game/level/rewards/DropState.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/ui/LevelInfoAndNavigationWindow.h"
#include "game/map/ui/MapUiModel.h"
#include "game/map/ui/SimpleLevelInfoWindow.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

// Each test begins with the window of level 1 open, because the constructor waits for the map
// first and then for the window.
struct LevelInfoWindowTest : GameOnMap {
    LevelInfoWindowTest() {
        RunUntil("map stage1 ready");
        Ask("choose 1");
        RunUntil("window SimpleLevelInfoWindow Opened");
    }
};

TEST_F(LevelInfoWindowTest, PanelFitsEachLevelWhileTheBagHangsStill) {
    auto& navigation = Services().Get<MapNavigationModel>();
    // A copy, since the published selection is shared and const.
    LevelSelectionData level = *navigation.LatestSelectedLevel.Value();
    // Publishes the selected level with these drops. Returns the height of the window's panel afterwards.
    auto showAndMeasure = [&](const UiCanvas& window, const std::shared_ptr<DropState>& drops) {
        level.DropState = drops;
        navigation.LatestSelectedLevel.Publish(std::make_shared<const LevelSelectionData>(level));
        // 20 frames give the window 0.4 seconds to lay itself out.
        for (int frame = 0; frame < 20; ++frame) Game.GetLoop().Step(0.02);
        return UiRect::Of(*window.Object().Find("Stage/Panel"))->Size().Y;
    };
    auto gold = std::make_shared<DropState>(), gear = std::make_shared<DropState>();
    gear->Objects.Set("gear", {"gear", Content.Load<CollectableItem>("items/collectables/dog/Gear")});
    SceneObject& scene = GetWorld().Scene();
    const UiCanvas& popup = *scene.GetBelow<SimpleLevelInfoWindow>(true);
    // The two calls may run in either order, which is fine as each publishes its own drops before
    // it measures.
    EXPECT_LT(showAndMeasure(popup, gold), showAndMeasure(popup, gear));
    navigation.NavigationType.Set(MapNavigationTypeEnum::Linear);
    const UiCanvas& bar = *scene.GetBelow<LevelInfoAndNavigationWindow>(true);
    EXPECT_LT(showAndMeasure(bar, gold), showAndMeasure(bar, gear));

    // The bag swings when it is shown, but not again for each level.
    for (int frame = 0; frame < 80; ++frame) Game.GetLoop().Step(0.02);
    // Only the publishing and the 0.4 seconds that follow matter here, so the height is ignored.
    showAndMeasure(bar, gold);
    EXPECT_EQ(bar.Object().GetBelow<BoostInfoButton>()->Object().LocalRotation(), 0);
}

// A level may stay selected after it has been skipped. The window mustn't offer to skip it again.
TEST_F(LevelInfoWindowTest, SkippedLevelsCannotBeSkippedAgain) {
    auto& ui = Services().Get<MapUiModel>();
    // Skipping must be on offer first, or the checks below would prove nothing.
    ASSERT_NE(ui.SkipLevelOptions.Value(), SkipLevelOptionEnum::NoSkip);
    const std::string id = Services().Get<MapNavigationModel>().LatestSelectedLevel.Value()->Meta.Id;
    // No new selection is published, so the window has to react to the progress alone.
    Services().Get<ProgressModel>().MergeProgress(LevelProgressData::CreateCompleted(id, 0, 1, false));
    for (int frame = 0; frame < 3; ++frame) Game.GetLoop().Step(0.02);
    EXPECT_EQ(ui.SkipLevelOptions.Value(), SkipLevelOptionEnum::NoSkip);
    EXPECT_FALSE(ui.CanSkip.Value());
    const auto& window = *GetWorld().Scene().GetBelow<SimpleLevelInfoWindow>(true);
    SceneObject& skip = *window.Object().Find("Stage/Buttons/Play/SkipPlace");
    EXPECT_FALSE(skip.IsActiveSelf());
    EXPECT_FALSE(skip.Find("Skip/Price")->IsActiveSelf());
}
