#include "engine/graphics/SpriteRenderer.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/camera/MapPointer.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/ui/MapActionHint.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

TEST_F(GameOnMap, BurrowLightsUpOnceTheMapAcceptsTaps) {
    const SceneObject& light =
        *Services().Get<MapBuilderModel>().Levels().begin()->Value->Object().Find("Next/Light");
    EXPECT_EQ(light.LocalScale().X, 0);
    RunUntil("map stage1 ready");
    for (int frame = 0; frame < 20; ++frame) Game.GetLoop().Step(0.02);
    EXPECT_GT(light.LocalScale().X, 1);
}

TEST_F(GameOnMap, PointerAndActionHintAreHiddenWhileNavigationIsBlocked) {
    SceneObject& scene = GetWorld().Scene();
    auto areShownAfterWaiting = [&] {
        for (int frame = 0; frame < 40; ++frame) Game.GetLoop().Step(0.02);
        bool isPointerShown = scene.GetBelow<MapPointer>(true)->Object().Need<SpriteRenderer>().IsEnabled();
        EXPECT_EQ(scene.GetBelow<MapActionHint>(true)->Object().LocalScale().X, isPointerShown ? 1 : 0);
        return isPointerShown;
    };
    EXPECT_FALSE(scene.GetBelow<MapPointer>(true)->Object().Need<SpriteRenderer>().IsEnabled());
    RunUntil("map stage1 ready");
    EXPECT_TRUE(areShownAfterWaiting());
    // The map blocks navigation like this while it shows something to the player.
    Subscription block = Services().Get<MapNavigationModel>().GetNavigationBlock();
    EXPECT_FALSE(areShownAfterWaiting());
    block.Dispose();
    EXPECT_TRUE(areShownAfterWaiting());
}
