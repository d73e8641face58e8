/*
 * Cuts short the pop-up of a house in a stage view built from inline JSON, starts it again, and
 * checks that the house ends in its own pose instead of one caught in mid-swing.
 */
#include "engine/data/Assets.h"
#include "engine/inject/Container.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "game/app/App.h"
#include "game/map/stages/StageView.h"

#include <cmath>

#include <gtest/gtest.h>

using namespace Quarro;

// Objects may be hidden and shown again while they pop up, as the player turns the carousel back and forth.
TEST(StageView, PoppingObjectsReturnToTheirOwnPose) {
    Assets content{"assets"};
    App game{Workers::Mode::Repeatable};
    Container services;
    SceneObject& scene = game.GetLoop().GetWorld().Scene();
    scene.Add<Canvas>();
    auto& view = Template(Json::Parse(R"({"Components": [{"Type": "UiRect"},
        {"Type": "StageView", "PoppingObjects": ["House"]}],
        "Children": [{"Name": "House", "Rotation": 5, "Scale": [2, 2], "Components": [{"Type": "UiRect"}]}]})"))
                     .Instantiate(scene, services)
                     .Need<StageView>();
    const SceneObject& house = *view.Object().Find("House");
    float widestSwing = 0;
    // The second pass hides the house after only 0.4 seconds of the first. It then gets a full
    // second to finish.
    for (double seconds : {0.4, 1.0}) {
        view.IsVisible.Set(false);
        view.IsVisible.Set(true);
        for (; seconds > 0; seconds -= 0.02) {
            game.GetLoop().Step(0.02);
            widestSwing = std::max(widestSwing, std::abs(house.LocalRotation() - 5));
        }
    }
    // Without this swing, the pose checks below would pass even if nothing had popped up.
    EXPECT_GT(widestSwing, 20);
    EXPECT_FLOAT_EQ(house.LocalRotation(), 5);
    EXPECT_FLOAT_EQ(house.LocalScale().X, 2);
}
