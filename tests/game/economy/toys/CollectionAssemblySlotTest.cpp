#include "engine/data/Assets.h"
#include "engine/scene/Template.h"
#include "engine/ui/CanvasGroup.h"
#include "game/app/App.h"
#include "game/economy/toys/CollectionAssemblySlot.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum CollectionAssemblySlot::StateEnum;

TEST(CollectionAssemblySlotTest, OnlyAWholeToyMakesWind) {
    Assets files{"assets"};
    App game;
    Container things;
    SceneObject& snail =
        files.Load<Template>("ui/toys/RacingSnail")->Instantiate(game.GetLoop().GetWorld().Scene(), things);
    auto& shell = snail.Find("Content/Shell")->Need<CollectionAssemblySlot>();
    const auto& wind = snail.Find("Content/Shell/Wind")->Need<CanvasGroup>();
    for (auto [state, alpha] : {std::pair(Revealed, 0), {Assembled, 1}, {NotRevealed, 0}}) {
        shell.Show(state);
        for (int frame = 0; frame < 20; ++frame) game.GetLoop().Step(0.02);
        EXPECT_EQ(wind.Alpha, alpha);
    }
}
