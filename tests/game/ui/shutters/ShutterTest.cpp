/*
 * Plays the real curtain's show and hide animations and checks that its two halves leave no gap
 * while it counts as shown. The shutter is created from its template and configured with a model;
 * then the loop is stepped by hand and the state is read after each step. `covers` does the
 * geometry, and `checkCoverUntil` applies it to each frame in the `Shown` state.
 */
#include "engine/scene/Template.h"
#include "engine/ui/UiRect.h"
#include "game/app/App.h"
#include "game/ui/shutters/Shutter.h"
#include "game/ui/shutters/ShutterModel.h"
#include "tests/game/ui/SilentAudio.h"

#include <gtest/gtest.h>

using namespace Quarro;

// The player mustn't see the scene change behind the curtain.
TEST(ShutterTest, TheCurtainCoversTheScreenWhileShown) {
    Assets content{"assets"};
    // Must outlive the scene, whose shutter deregisters from it.
    ShutterModel model;
    App game{Workers::Mode::Repeatable};
    SilentAudio audio;
    Container services;
    SceneObject& object = content.Load<Template>("ui/shutters/EarthShutter")
                              ->Instantiate(game.GetLoop().GetWorld().Scene(), services);
    auto& shutter = object.Need<Shutter>();
    shutter.Configure(model, ShutterTypeEnum::Internal, audio);
    SceneObject& curtain = object.Child(0);
    // Compares heights only. With a screen from 0 to 100, an upper half from 48 to 110 and a lower
    // one from -10 to 50 cover it; if the lower one ended at 45, the strip up to 48 would be open.
    auto covers = [&curtain] {
        Rect screen = UiRect::Of(curtain)->BoundsOnCanvas();
        Rect upper = UiRect::Of(curtain.Child(0))->BoundsOnCanvas(),
             lower = UiRect::Of(curtain.Child(1))->BoundsOnCanvas();
        return upper.Max().Y >= screen.Max().Y && upper.Min().Y <= lower.Max().Y &&
               lower.Min().Y <= screen.Min().Y;
    };

    int shownFrames = 0;
    // Gives up after 100 steps, which is 2 seconds, so a stuck shutter can't hang the test.
    // `shownFrames` then stays 0 if the curtain never closed. The frame that reaches `Shown` is
    // still checked, as the state is tested again only after it.
    auto checkCoverUntil = [&](ShutterStateEnum end) {
        for (int i = 0; i < 100 && shutter.State().Value() != end; ++i) {
            game.GetLoop().Step(0.02);
            if (shutter.State().Value() != ShutterStateEnum::Shown) continue;
            ++shownFrames;
            EXPECT_TRUE(covers());
        }
    };
    Task<> showing = shutter.ShowAsync(false);
    // The curtain must start open, or the checks of the shown frames would prove nothing about the
    // animation.
    EXPECT_FALSE(covers());
    checkCoverUntil(ShutterStateEnum::Shown);
    Task<> hiding = shutter.HideAsync(false);
    checkCoverUntil(ShutterStateEnum::Hidden);
    EXPECT_GT(shownFrames, 0);
    EXPECT_FALSE(covers());
}
