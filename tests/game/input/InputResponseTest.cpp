/*
 * Plays the whole game on a simulated phone to check how it answers keys, gamepads and fingers.
 * The fixture steps frames until the game's text report shows that the level is running, then
 * keeps a pointer to the player's object. The tests change the shared input state, run frames, and
 * look at the opacity of the on-screen buttons or at the player's position. Input has to be set
 * before a frame runs, because the loop reads it during the step and the frame's input is closed
 * straight after.
 */
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/program/GameProgram.h"
#include "game/input/controls/ScreenButtonsControlsWindow.h"
#include "game/player/Player.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// The whole game in its first level, with Pelko standing on the lawn.
struct InputResponseTest : testing::Test {
    InputResponseTest() {
        RunUntil("progress");
        EXPECT_TRUE(GetWorld().System<ScriptRequests>().Ask("level 01-good-morning"));
        RunUntil("scene LevelScene");
        RunUntil("hero 1 3 Idle");
        Pelko = &GetWorld().Scene().GetBelow<Player>(true)->Object();
    }

    World& GetWorld() { return Game.GetLoop().GetWorld(); }
    void RunFrame(double seconds) {
        Game.GetLoop().Step(seconds);
        Input.EndFrame(static_cast<float>(seconds));
    }
    // Checks the report before each frame, so it returns at once if the text is already there. It
    // gives up after 900 frames of 0.02 s, which is 18 s of game time, and then records a failure
    // without stopping the test.
    void RunUntil(const std::string& text) {
        auto isReported = [&] {
            return GetWorld().System<StateReport>().Text().find(text) != std::string::npos;
        };
        for (int frame = 0; frame < 900 && !isReported(); ++frame) RunFrame(0.02);
        EXPECT_TRUE(isReported()) << text;
    }

    TestFolder Folder;
    Assets Content{"assets"};
    Window Screen{Window::Kind::None, {}};
    SimulatedDevice Phone{Folder / "data"};
    // Declared before `Input`, whose initializer already reaches into the game's world.
    GameProgram Game{Phone, Workers::Mode::Repeatable};
    InputState& Input = GetWorld().System<InputState>();
    SceneObject* Pelko = nullptr;
};

}  // namespace

TEST_F(InputResponseTest, OnScreenButtonsAppearOnlyForTouch) {
    auto& buttons = *GetWorld().Scene().GetBelow<ScreenButtonsControlsWindow>(true);
    // Counts down its own copy of `seconds`, so 0.5 means about 25 frames.
    auto alphaAfter = [&](double seconds) {
        for (; seconds > 0; seconds -= 0.02) RunFrame(0.02);
        return buttons.Object().Find("All")->Need<CanvasGroup>().Alpha;
    };
    EXPECT_EQ(alphaAfter(0.5), 0);
    // The right arrow is at this point.
    Input.PressFinger(1, {312, 188});
    EXPECT_EQ(alphaAfter(4), 1);
    Input.LiftFinger(1);
    // Lifting the finger doesn't hide the buttons, even after 4 s. It takes input from another
    // device, such as the key below.
    EXPECT_EQ(alphaAfter(4), 1);
    Input.SetKey(Key::Right, true);
    EXPECT_EQ(alphaAfter(0.6), 0);
}

TEST_F(InputResponseTest, OnScreenButtonsStayHiddenOnATvWithAGamepad) {
    Phone.PlatformKind = DevicePlatform::Android;
    Phone.IsTvDevice = true;
    int pad = Input.AddGamepad("Pad", "");
    Input.SetGamepadButton(pad, GamepadButton::X, true);
    RunFrame(0.02);
    Input.SetGamepadButton(pad, GamepadButton::X, false);
    // Loads the level again, so that a new window is created under the TV settings made above.
    EXPECT_TRUE(GetWorld().System<ScriptRequests>().Ask("level 01-good-morning"));
    // Kept only for comparison with later pointers. It isn't dereferenced, since the reload may
    // destroy the window.
    const auto* buttonsBeforeReload = GetWorld().Scene().GetBelow<ScreenButtonsControlsWindow>(true);
    int framesOpen = 0;
    for (int frame = 0; frame < 900 && framesOpen < 100; ++frame) {
        RunFrame(0.02);
        auto* buttons = GetWorld().Scene().GetBelow<ScreenButtonsControlsWindow>(true);
        if (!buttons || buttons == buttonsBeforeReload || buttons->State() == CanvasStage::Closed) continue;
        ++framesOpen;
        ASSERT_EQ(buttons->Object().Find("All")->Need<CanvasGroup>().Alpha, 0);
    }
    // Without this count the test would also pass if the new window never opened.
    EXPECT_EQ(framesOpen, 100);
}

TEST_F(InputResponseTest, PelkoMovesWithinTwoStepsOfAPress) {
    int pad = Input.AddGamepad("Pad", "");
    struct {
        const char* Name;
        std::function<void(bool isDown)> SetDown;
    } inputs[] = {
        {"key to run", [this](bool isDown) { Input.SetKey(Key::Right, isDown); }},
        {"key to jump", [this](bool isDown) { Input.SetKey(Key::Space, isDown); }},
        {"stick",
         [this, pad](bool isDown) { Input.SetGamepadAxis(pad, GamepadAxis::LeftX, isDown ? -1.0f : 0); }},
        {"pad to jump", [this, pad](bool isDown) { Input.SetGamepadButton(pad, GamepadButton::A, isDown); }},
        {"thumb to run",
         [this](bool isDown) {
             isDown ? Input.PressFinger(1, {312, 188}) : Input.LiftFinger(1);
         }},
        {"thumb to jump",
         [this](bool isDown) {
             isDown ? Input.PressFinger(1, {1156, 132}) : Input.LiftFinger(1);
         }},
    };
    for (double frameSeconds : {0.02, 1 / 60.0, 1 / 120.0}) {
        for (const auto& input : inputs) {
            // Lets the effect of the previous input die down, so that `start` is the position of a
            // resting Pelko.
            for (double waited = 0; waited < 1.5; waited += frameSeconds) RunFrame(frameSeconds);
            Vector2 start = Pelko->Position().XY();
            // Counts fixed steps, not frames, so the limit of 2 means the same at each frame
            // length. At 10 steps the loop below gives up, and the check after it fails.
            int steps = 0;
            Subscription counting = Game.GetLoop().FixedStep.Subscribe([&] { ++steps; });
            input.SetDown(true);
            while (steps < 10 && Distance(Pelko->Position().XY(), start) < 1e-4f) RunFrame(frameSeconds);
            EXPECT_LE(steps, 2) << input.Name << ", a frame every " << frameSeconds;
            input.SetDown(false);
        }
    }
}
