/*
 * Tests how the UI manager loads windows, stacks them and passes input to them. Most tests name
 * the windows to preload in `Start`, run some frames, then get a window's model with
 * `ResolveWindow` and open or close it. Buttons are sent through `Buttons.SystemInput`, so they
 * take the manager's route, and `ReceivedCommands` shows what reached a window. The number of
 * frames matters, as it decides whether a window is still opening or closing when the next step
 * comes.
 */
#include "engine/ui/UiImage.h"
#include "tests/game/ui/windows/WindowsFixture.h"

#include <gmock/gmock.h>

using namespace Quarro;
using enum SystemInputEnum;
using testing::ElementsAre;
using testing::HasSubstr;

using UiManagerTest = WindowsFixture;

TEST_F(UiManagerTest, TheTopmostOpenWindowGetsTheInput) {
    Start({"TestWindow", "OtherWindow"});
    RunFrames(60);
    Held<CanvasModel> lowerWindow = ResolveWindow("TestWindow"), upperWindow = ResolveWindow("OtherWindow");
    ASSERT_TRUE(lowerWindow && upperWindow);
    EXPECT_EQ(lowerWindow->State.Value(), CanvasStage::Closed);
    // A closed window has no place on the stack, which is shown by -1. The places of open windows
    // are 5 apart: 0 for the first and 5 for the second.
    EXPECT_EQ(lowerWindow->Order.Value(), -1);

    EXPECT_TRUE(lowerWindow->Open());
    // A window that is still opening can be neither opened again nor closed; both calls return
    // false and change nothing.
    EXPECT_FALSE(lowerWindow->Open());
    EXPECT_FALSE(lowerWindow->Close());
    upperWindow->Open();
    EXPECT_EQ(lowerWindow->Order.Value(), 0);
    EXPECT_EQ(upperWindow->Order.Value(), 5);
    EXPECT_EQ(Model->WindowsStackSize.Value(), 2);
    // Ok is ignored while the window is opening.
    Buttons.SystemInput.Next(Ok);
    RunFrames(20);
    Buttons.SystemInput.Next(Num1);
    Buttons.SystemInput.Next(Escape);
    EXPECT_EQ(upperWindow->State.Value(), CanvasStage::Closing);
    // The upper window is already closing, so it doesn't take this second Escape. The lower one
    // doesn't get it either, as the lists at the end show, so a double press can't close both.
    Buttons.SystemInput.Next(Escape);
    RunFrames(20);
    EXPECT_EQ(upperWindow->State.Value(), CanvasStage::Closed);
    Buttons.SystemInput.Next(Cancel);
    EXPECT_EQ(lowerWindow->State.Value(), CanvasStage::Closing);
    EXPECT_THAT(Find<OtherWindow>().ReceivedCommands, ElementsAre(Num1, Escape));
    EXPECT_THAT(Find<TestWindow>().ReceivedCommands, ElementsAre(Cancel));
}

TEST_F(UiManagerTest, InputDuringOpeningCountsOnceTheWindowIsOpen) {
    Start({"TestWindow"});
    RunFrames(60);
    Held<CanvasModel> window = ResolveWindow("TestWindow");
    window->Open();
    RunFrames(3);
    // Ok is ignored, since the second of two quick presses might buy something.
    Buttons.SystemInput.Next(Ok);
    // These two are held back and delivered in their order once the window is open. Escape then
    // closes it, so it is already closed after the 30 frames.
    Buttons.SystemInput.Next(NavigationDown);
    Buttons.SystemInput.Next(Escape);
    EXPECT_TRUE(Find<TestWindow>().ReceivedCommands.empty());
    RunFrames(30);
    EXPECT_THAT(Find<TestWindow>().ReceivedCommands, ElementsAre(NavigationDown, Escape));
    EXPECT_EQ(window->State.Value(), CanvasStage::Closed);
    // Escape was also the last command delivered, so while the window opens, this one counts as a repeat and
    // is dropped: two quick presses of the pause button shouldn't end the pause.
    window->Open();
    Buttons.SystemInput.Next(Escape);
    RunFrames(30);
    EXPECT_EQ(window->State.Value(), CanvasStage::Opened);
}

TEST_F(UiManagerTest, AWindowOpenedAtTheSceneStartGetsInputAtOnce) {
    Start({"TestWindow"});
    RunFrames(5);
    // No window is open yet, so this command is lost. It mustn't turn up later in the window
    // opened next.
    Buttons.SystemInput.Next(Num1);
    // Skipping the animation makes the window open within this call, so the next command reaches
    // it without a frame in between.
    ResolveWindow("TestWindow")->OpenCommand.Execute(true);
    Buttons.SystemInput.Next(Num2);
    EXPECT_THAT(Find<TestWindow>().ReceivedCommands, ElementsAre(Num2));
}

TEST_F(UiManagerTest, AWindowThatOpensItselfGetsInputAtOnce) {
    Start({"SelfOpeningWindow"});
    RunFrames(30);
    Buttons.SystemInput.Next(Num1);
    EXPECT_THAT(Find<SelfOpeningWindow>().ReceivedCommands, ElementsAre(Num1));
}

TEST_F(UiManagerTest, FaultyWindowsDoNotBlockOthers) {
    // The good window comes last, so it is only loaded if the two failures before it don't end the
    // preloading.
    Start({"FaultyWindow", "LostWindow", "TestWindow"});
    RunFrames(5);
    EXPECT_TRUE(Model->WindowsPreloaded.Value());
    EXPECT_THAT(Errors, HasSubstr("Error while instantiating window: LostWindow from Main db"));
    EXPECT_FALSE(ResolveWindow("FaultyWindow"));
    EXPECT_FALSE(ResolveWindow("LostWindow"));
    EXPECT_FALSE(ResolveWindow("UnknownWindow"));
    EXPECT_THAT(Errors, HasSubstr("Window 'UnknownWindow' not found in 'Main' database"));
    EXPECT_TRUE(ResolveWindow("TestWindow"));
}

TEST_F(UiManagerTest, AllRequestsGetTheSameWindowUntilItIsDestroyed) {
    Start();
    RunFrames(2);
    std::vector<Held<CanvasModel>> windows;
    auto requestWindow = [](UIManagerModel& model, std::vector<Held<CanvasModel>>& result) -> Task<> {
        result.push_back(co_await model.ResolveWindow<TestWindow>());
    };
    // Nothing is preloaded, and the second request comes before the first is answered. Both must
    // share one window instead of creating two.
    Task<> first = requestWindow(*Model, windows), second = requestWindow(*Model, windows);
    RunFrames(4);
    ASSERT_EQ(windows.size(), 2u);
    EXPECT_EQ(windows[0], windows[1]);

    // Opened first, so that its destruction also has to take it off the stack. The model outlives
    // the scene object: it can still be asked, but refuses to open.
    windows[0]->Open();
    Find<TestWindow>().Object().DestroyNow();
    EXPECT_EQ(windows[0]->State.Value(), CanvasStage::Destroyed);
    EXPECT_EQ(Model->WindowsStackSize.Value(), 0);
    EXPECT_FALSE(windows[0]->Open());
    Held<CanvasModel> next = ResolveWindow("TestWindow");
    EXPECT_TRUE(next && next != windows[0]);
}

TEST_F(UiManagerTest, TheShadowIsBelowTheTopmostWindowThatAskedForIt) {
    // Replaces the default template, so it has to come before `Start`. The alpha `cc` is 204 of
    // 255, which gives the 0.8 expected below; the other window's shadow has 0.5.
    WriteWindow("OtherWindow", "BasicCanvasAnimator",
                R"(, "OverrideShadowColor": true, "ShadowColor": "#000000cc")");
    Start({"TestWindow", "OtherWindow"});
    RunFrames(5);
    Held<CanvasModel> lowerWindow = ResolveWindow("TestWindow"), upperWindow = ResolveWindow("OtherWindow");
    lowerWindow->Open();
    RunFrames(20);
    SceneObject* shadow = nullptr;
    Game.GetLoop().GetWorld().Scene().ForEachBelow<Canvas>(true, [&](Canvas& canvas) {
        if (canvas.Object().Name() == "UIShadow") shadow = &canvas.Object();
    });
    ASSERT_TRUE(shadow);
    auto& canvas = shadow->Need<Canvas>();
    auto& image = shadow->Need<UiImage>();
    // The shadow is right below its window. The windows' sorting orders are 1000 and 1005.
    EXPECT_EQ(canvas.SortingOrder, 999);
    EXPECT_FLOAT_EQ(image.Color.A, 0.5f);
    upperWindow->Open();
    RunFrames(20);
    EXPECT_EQ(canvas.SortingOrder, 1004);
    EXPECT_FLOAT_EQ(image.Color.A, 0.8f);
    upperWindow->Close();
    RunFrames(5);
    // The shadow stays with the upper window until that has closed.
    EXPECT_EQ(canvas.SortingOrder, 1004);
    RunFrames(10);
    EXPECT_EQ(canvas.SortingOrder, 999);
    EXPECT_FLOAT_EQ(image.Color.A, 0.5f);
    lowerWindow->Close();
    RunFrames(20);
    // With no window left that asks for it, the shadow is switched off.
    EXPECT_FALSE(canvas.IsEnabled());
}

TEST_F(UiManagerTest, WindowsAreCountedByTheirStage) {
    Start({"TestWindow", "OtherWindow"});
    auto isOpen = [](CanvasStage stage) { return stage == CanvasStage::Opened; };
    // The count is a live property: it is requested once, before a window is open, and follows the
    // later changes.
    ReadOnlyProperty<int> openCount = Model->WindowCountInState({"TestWindow", "OtherWindow"}, isOpen);
    RunFrames(5);
    EXPECT_EQ(openCount.Value(), 0);
    ResolveWindow("TestWindow")->OpenCommand.Execute(true);
    ResolveWindow("OtherWindow")->OpenCommand.Execute(true);
    EXPECT_EQ(openCount.Value(), 2);
    ResolveWindow("TestWindow")->Close();
    // Closing has only begun, but the window has left the `Opened` stage, so the count drops at
    // once.
    EXPECT_EQ(openCount.Value(), 1);
    // An unknown name is no error here; it just adds nothing to the count.
    EXPECT_EQ(Model->WindowCountInState({"OtherWindow", "Unknown"}, isOpen).Value(), 1);
}
