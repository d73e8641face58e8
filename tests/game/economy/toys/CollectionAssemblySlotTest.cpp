/*
 * Checks how a piece of a collectable toy looks in its different states, using the real snail
 * template in a running game loop. Each test sets a state on the slot, steps the loop so that the
 * animations move on, and reads the resulting scale or opacity.
 */
#include "engine/data/Assets.h"
#include "engine/scene/Template.h"
#include "engine/ui/CanvasGroup.h"
#include "game/app/App.h"
#include "game/economy/toys/CollectionAssemblySlot.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum CollectionAssemblySlot::StateEnum;

struct CollectionAssemblySlotTest : testing::Test {
    Assets Content{"assets"};
    App Game;
    Container Services;
    SceneObject& Snail = Content.Load<Template>("ui/toys/RacingSnail")
                             ->Instantiate(Game.GetLoop().GetWorld().Scene(), Services);
    CollectionAssemblySlot& Shell = Snail.Find("Content/Shell")->Need<CollectionAssemblySlot>();

    void Run(double seconds) {
        // The sum of 0.02 steps isn't exact, so the number of frames can be off by one.
        for (double passed = 0; passed < seconds; passed += 0.02) Game.GetLoop().Step(0.02);
    }
};

TEST_F(CollectionAssemblySlotTest, DecorShowsOnlyOnAWholeToy) {
    const auto& wind = Shell.Object().Find("Wind")->Need<CanvasGroup>();
    // The order makes the decor appear and then disappear again. Both changes must be finished
    // within 0.4 s, as the comparison is exact.
    for (auto [state, alpha] : {std::pair(Revealed, 0), {Assembled, 1}, {NotRevealed, 0}}) {
        Shell.Show(state);
        Run(0.4);
        EXPECT_EQ(wind.Alpha, alpha);
    }
}

TEST_F(CollectionAssemblySlotTest, IconsAppearWhenTheToyIsSelected) {
    Shell.Show(NotRevealed);
    Shell.SetToySelected(true);
    const SceneObject& icon = *Shell.Object().Find("New");
    EXPECT_EQ(icon.LocalScale().X, 0);
    Run(0.5);
    EXPECT_NEAR(icon.LocalScale().X, 1, 0.04);
}

TEST_F(CollectionAssemblySlotTest, TheLastUncoveredPieceReturnsToItsSize) {
    Shell.Show(NotRevealed);
    Shell.Show(Revealed);
    Run(0.2);
    // Comes 0.2 s after the reveal. Whatever the scale is by then, it must end at exactly 1.
    Shell.Show(Assembled);
    Run(0.5);
    EXPECT_EQ(Shell.Object().LocalScale().X, 1);
}
