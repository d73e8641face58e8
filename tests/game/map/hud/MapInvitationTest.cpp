#include "game/map/builder/MapBuilderModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

TEST_F(GameOnMap, ABurrowShinesWhenATapOnItCounts) {
    const SceneObject& light =
        *Things().Get<MapBuilderModel>().Levels().begin()->Value->Object().Find("Next/Light");
    EXPECT_EQ(light.LocalScale().X, 0);
    Until("map stage1 ready");
    for (int frame = 0; frame < 20; ++frame) Game.GetLoop().Step(0.02);
    EXPECT_GT(light.LocalScale().X, 1);
}
