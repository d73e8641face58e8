/*
 * Opens and closes windows with two kinds of animator and checks that no earlier animation leaves
 * them hidden or out of place. `TestWindow` gets an animator plan with triggers and fading clips,
 * and `OtherWindow` a slider that moves its content. The files are written before `Start`, which
 * needs them to create the windows. Then each window goes through the combinations of skipped and
 * played animations, with the game's time stopped.
 */
#include "engine/ui/CanvasGroup.h"
#include "tests/game/ui/windows/WindowsFixture.h"

using namespace Quarro;

using CanvasAnimatorsTest = WindowsFixture;

TEST_F(CanvasAnimatorsTest, AnOpenWindowIsAlwaysVisible) {
    // The clips fade the whole window between 0 and 1, so a close clip that still had an effect
    // after the next opening would show in `Alpha`.
    Folder.Write("animations/Show.json", R"({"Length": 0.1, "Tracks": {"": {"Alpha": [[0, 0], [0.1, 1]]}}})");
    Folder.Write("animations/Close.json",
                 R"({"Length": 0.1, "Tracks": {"": {"Alpha": [[0, 1], [0.1, 0]]}}})");
    Folder.Write("animators/Window.json",
                 R"({"Parameters": {"Show": "Trigger", "Close": "Trigger"}, "Layers": [
        {"States": [{"Name": "Close", "Clip": "animations/Close"}, {"Name": "Show", "Clip": "animations/Show"}],
        "Transitions": [{"To": "Show", "Conditions": ["Show"], "BlendSeconds": 0}, {"To": "Close", "Conditions": ["Close"], "BlendSeconds": 0}]}]})");
    // `InRealTime` is needed because the test sets the time scale to 0, which would otherwise stop
    // this animator.
    Folder.Write("windows/TestWindow.json",
                 R"({"Components": [{"Type": "Canvas"}, {"Type": "CanvasGroup"}, {"Type": "TestWindow"},
                 {"Type": "Animator", "Plan": "animators/Window", "InRealTime": true}, {"Type": "TriggerCanvasAnimator"}],
                 "Children": [{"Name": "Content", "Components": [{"Type": "UiRect"}]}]})");
    // The extra text starts with a comma, as it continues the animator's list of fields.
    WriteWindow("OtherWindow", "SliderCanvasAnimator",
                R"(, "AnimationType": "Position", "SlideDirection": [300, 0])");
    Start({"TestWindow", "OtherWindow"});
    // Windows open and close even while the game is paused.
    Game.GetLoop().Time().SetTimeScale(0);
    RunFrames(5);
    for (const char* name : {"TestWindow", "OtherWindow"}) {
        Held<CanvasModel> window = ResolveWindow(name);
        SceneObject& object =
            name == std::string("TestWindow") ? Find<TestWindow>().Object() : Find<OtherWindow>().Object();
        EXPECT_FALSE(object.Need<Canvas>().IsEnabled());
        // Open and close with and without animation, in all four combinations. Go through them twice, as one
        // combination may leave the window in a state that breaks the next.
        for (int combination = 0; combination < 8; ++combination) {
            // Bit 0 skips the opening animation and bit 1 the closing one. Combination 5, for
            // example, is binary 101: it opens at once and closes with the animation. Values 4 to
            // 7 repeat 0 to 3.
            bool skipsOpenAnimation = combination & 1, skipsCloseAnimation = combination & 2;
            EXPECT_TRUE(window->OpenCommand.Execute(skipsOpenAnimation));
            // The canvas must be enabled by the command itself, before a frame has run.
            EXPECT_TRUE(object.Need<Canvas>().IsEnabled());
            RunFrames(30);
            EXPECT_EQ(window->State.Value(), CanvasStage::Opened);
            // These two checks catch what the previous closing may have left behind: a transparent
            // group from the fade, or content still shifted by the slide.
            EXPECT_FLOAT_EQ(object.Need<CanvasGroup>().Alpha, 1) << name << combination;
            EXPECT_EQ(UiRect::Of(object.Child(0))->AnchoredPosition(), Vector2()) << name << combination;
            EXPECT_TRUE(window->CloseCommand.Execute(skipsCloseAnimation));
            RunFrames(30);
            EXPECT_EQ(window->State.Value(), CanvasStage::Closed);
            EXPECT_FALSE(object.Need<Canvas>().IsEnabled());
        }
    }
}
