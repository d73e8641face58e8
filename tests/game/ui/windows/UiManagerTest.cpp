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
    Held<CanvasModel> lower = Resolve("TestWindow"), upper = Resolve("OtherWindow");
    ASSERT_TRUE(lower && upper);
    EXPECT_EQ(lower->State.Value(), CanvasStage::Closed);
    EXPECT_EQ(lower->Order.Value(), -1);

    EXPECT_TRUE(lower->Open());
    EXPECT_FALSE(lower->Open());
    EXPECT_FALSE(lower->Close());
    upper->Open();
    EXPECT_EQ(lower->Order.Value(), 0);
    EXPECT_EQ(upper->Order.Value(), 5);
    EXPECT_EQ(Model->WindowsStackSize.Value(), 2);
    // Ok is ignored while the window is opening.
    Buttons.SystemInput.Next(Ok);
    RunFrames(20);
    Buttons.SystemInput.Next(Num1);
    Buttons.SystemInput.Next(Escape);
    EXPECT_EQ(upper->State.Value(), CanvasStage::Closing);
    Buttons.SystemInput.Next(Escape);
    RunFrames(20);
    EXPECT_EQ(upper->State.Value(), CanvasStage::Closed);
    Buttons.SystemInput.Next(Cancel);
    EXPECT_EQ(lower->State.Value(), CanvasStage::Closing);
    EXPECT_THAT(Find<OtherWindow>().Received, ElementsAre(Num1, Escape));
    EXPECT_THAT(Find<TestWindow>().Received, ElementsAre(Cancel));
}

TEST_F(UiManagerTest, InputDuringOpeningCountsOnceTheWindowIsOpen) {
    Start({"TestWindow"});
    RunFrames(60);
    Held<CanvasModel> window = Resolve("TestWindow");
    window->Open();
    RunFrames(3);
    // Ok is ignored, since the second of two quick presses might buy something.
    Buttons.SystemInput.Next(Ok);
    Buttons.SystemInput.Next(NavigationDown);
    Buttons.SystemInput.Next(Escape);
    EXPECT_TRUE(Find<TestWindow>().Received.empty());
    RunFrames(30);
    EXPECT_THAT(Find<TestWindow>().Received, ElementsAre(NavigationDown, Escape));
    EXPECT_EQ(window->State.Value(), CanvasStage::Closed);
    // An opening window ignores Escape if the last command was Escape, too: two quick presses of the pause
    // button shouldn't end the pause.
    window->Open();
    Buttons.SystemInput.Next(Escape);
    RunFrames(30);
    EXPECT_EQ(window->State.Value(), CanvasStage::Opened);
}

TEST_F(UiManagerTest, AWindowOpenedAtTheSceneStartGetsInputAtOnce) {
    Start({"TestWindow"});
    RunFrames(5);
    Buttons.SystemInput.Next(Num1);
    Resolve("TestWindow")->OpenCommand.Execute(true);
    Buttons.SystemInput.Next(Num2);
    EXPECT_THAT(Find<TestWindow>().Received, ElementsAre(Num2));
}

TEST_F(UiManagerTest, AWindowThatOpensItselfGetsInputAtOnce) {
    Start({"EagerWindow"});
    RunFrames(30);
    Buttons.SystemInput.Next(Num1);
    EXPECT_THAT(Find<EagerWindow>().Received, ElementsAre(Num1));
}

TEST_F(UiManagerTest, FaultyWindowsDoNotBlockOthers) {
    Start({"FaultyWindow", "LostWindow", "TestWindow"});
    RunFrames(5);
    EXPECT_TRUE(Model->WindowsPreloaded.Value());
    EXPECT_THAT(Errors, HasSubstr("Error while instantiating window: LostWindow from Main db"));
    EXPECT_FALSE(Resolve("FaultyWindow"));
    EXPECT_FALSE(Resolve("LostWindow"));
    EXPECT_FALSE(Resolve("UnknownWindow"));
    EXPECT_THAT(Errors, HasSubstr("Window 'UnknownWindow' not found in 'Main' database"));
    EXPECT_TRUE(Resolve("TestWindow"));
}

TEST_F(UiManagerTest, AllRequestsGetTheSameWindowUntilItIsDestroyed) {
    Start();
    RunFrames(2);
    std::vector<Held<CanvasModel>> got;
    auto ask = [](UIManagerModel& model, std::vector<Held<CanvasModel>>& result) -> Task<> {
        result.push_back(co_await model.ResolveWindow<TestWindow>());
    };
    Task<> first = ask(*Model, got), second = ask(*Model, got);
    RunFrames(4);
    ASSERT_EQ(got.size(), 2u);
    EXPECT_EQ(got[0], got[1]);

    got[0]->Open();
    Find<TestWindow>().Object().DestroyNow();
    EXPECT_EQ(got[0]->State.Value(), CanvasStage::Destroyed);
    EXPECT_EQ(Model->WindowsStackSize.Value(), 0);
    EXPECT_FALSE(got[0]->Open());
    Held<CanvasModel> next = Resolve("TestWindow");
    EXPECT_TRUE(next && next != got[0]);
}

TEST_F(UiManagerTest, TheShadowIsBelowTheTopmostWindowThatAskedForIt) {
    WriteWindow("OtherWindow", "BasicCanvasAnimator",
                R"(, "OverrideShadowColor": true, "ShadowColor": "#000000cc")");
    Start({"TestWindow", "OtherWindow"});
    RunFrames(5);
    Held<CanvasModel> lower = Resolve("TestWindow"), upper = Resolve("OtherWindow");
    lower->Open();
    RunFrames(20);
    SceneObject* shadow = nullptr;
    Game.GetLoop().GetWorld().Scene().ForEach<Canvas>(true, [&](Canvas& canvas) {
        if (canvas.Object().Name() == "UIShadow") shadow = &canvas.Object();
    });
    ASSERT_TRUE(shadow);
    auto& canvas = shadow->Need<Canvas>();
    auto& image = shadow->Need<UiImage>();
    // The shadow is right below its window. The windows' sorting orders are 1000 and 1005.
    EXPECT_EQ(canvas.SortingOrder, 999);
    EXPECT_FLOAT_EQ(image.Color.A, 0.5f);
    upper->Open();
    RunFrames(20);
    EXPECT_EQ(canvas.SortingOrder, 1004);
    EXPECT_FLOAT_EQ(image.Color.A, 0.8f);
    upper->Close();
    RunFrames(5);
    // The shadow stays with the upper window until that has closed.
    EXPECT_EQ(canvas.SortingOrder, 1004);
    RunFrames(10);
    EXPECT_EQ(canvas.SortingOrder, 999);
    EXPECT_FLOAT_EQ(image.Color.A, 0.5f);
    lower->Close();
    RunFrames(20);
    EXPECT_FALSE(canvas.IsEnabled());
}

TEST_F(UiManagerTest, WindowsAreCountedByTheirStage) {
    Start({"TestWindow", "OtherWindow"});
    auto isOpen = [](CanvasStage stage) { return stage == CanvasStage::Opened; };
    ReadOnlyProperty<int> open = Model->WindowCountInState({"TestWindow", "OtherWindow"}, isOpen);
    RunFrames(5);
    EXPECT_EQ(open.Value(), 0);
    Resolve("TestWindow")->OpenCommand.Execute(true);
    Resolve("OtherWindow")->OpenCommand.Execute(true);
    EXPECT_EQ(open.Value(), 2);
    Resolve("TestWindow")->Close();
    EXPECT_EQ(open.Value(), 1);
    EXPECT_EQ(Model->WindowCountInState({"OtherWindow", "Unknown"}, isOpen).Value(), 1);
}
