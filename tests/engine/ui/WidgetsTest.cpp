/*
 * Plays touches, mouse moves and keys on a small menu and checks which buttons click, how the list
 * scrolls and which state each widget takes. The fixture builds the menu from JSON and adds the
 * name of every clicked button to one string, so the tests can check the order as well as the
 * number of clicks. Input is set first and handled by the next frame that runs. The tests rely on
 * the menu's exact layout, with screen positions that grow upwards from the bottom.
 */
#include "engine/animation/Animator.h"
#include "engine/data/Assets.h"
#include "engine/data/Describe.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/PointerSystem.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// A list of three buttons, each 100 high, in a scroll area 200 high. On the screen, the centre of the first
// button, A, is at (640, 410). A slider 200 wide is to the left of the list.
constexpr const char* WidgetMenu = R"({"Components": [{"Type": "Canvas"}], "Children": [
    {"Name": "Slider", "Components": [{"Type": "UiRect", "AnchoredPosition": [-300, 0], "SizeDelta": [200, 20]},
        {"Type": "UiImage"}, {"Type": "Slider", "Max": 10, "UsesWholeNumbers": true, "Handle": "Handle"}], "Children": [
        {"Name": "Handle", "Components": [{"Type": "UiRect", "SizeDelta": [10, 10]}]}]},
    {"Name": "List", "Components": [{"Type": "UiRect", "SizeDelta": [200, 200]}, {"Type": "UiMask"},
        {"Type": "UiImage"}, {"Type": "ScrollArea", "Content": "All"}], "Children": [
        {"Name": "All", "Components": [{"Type": "UiRect", "SizeDelta": [200, 300]}, {"Type": "StackLayout"}],
            "Children": [
            {"Name": "A", "Components": [{"Type": "UiRect", "SizeDelta": [200, 100]}, {"Type": "UiImage"}, {"Type": "Button"}]},
            {"Name": "B", "Components": [{"Type": "UiRect", "SizeDelta": [200, 100]}, {"Type": "UiImage"}, {"Type": "Button"}]},
            {"Name": "C", "Components": [{"Type": "UiRect", "SizeDelta": [200, 100]}, {"Type": "UiImage"}, {"Type": "Button"}]}
    ]}]}]})";

struct WidgetsTest : testing::Test {
    WidgetsTest() {
        Game.GetWorld().System<PointerSystem>();
        Game.GetWorld().System<FocusSystem>();
        // The template is a temporary that is gone after this line. `Root` points to the instance,
        // which belongs to the scene.
        Root = &Template(Json::Parse(WidgetMenu)).Instantiate(Game.GetWorld().Scene(), Services);
        Root->ForEachBelow<Button>(true, [this](Button& button) {
            // Names have one letter, so the length of `Clicks` is the number of clicks.
            button.Clicked.Subscribe([this, &button] { Clicks += button.Object().Name(); }).Detach();
        });
        RunFrame();
        RunFrame();
    }
    void RunFrame() {
        Game.Step(0.02);
        Input.EndFrame(0.02f);
    }
    void Press(Key key) {
        Input.SetKey(key, true);
        RunFrame();
        Input.SetKey(key, false);
        RunFrame();
    }
    // `from` and `to` are relative to the middle of the screen.
    void Touch(Vector2 from, Vector2 to, int frames = 10) {
        // `frames` must be above 0, as it divides the path of the finger. The finger is held for
        // `frames` + 1 steps, and its last move is handled in the same frame as its release.
        Vector2 middle{640, 360};
        Input.PressFinger(1, middle + from);
        for (int i = 0; i <= frames; ++i) {
            RunFrame();
            Input.MoveFinger(1, middle + Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
        }
        Input.LiftFinger(1);
        RunFrame();
        RunFrame();
    }
    template <class T>
    T& Find(const char* path) {
        // The path and the component must exist, because neither is checked before use.
        return *Root->Find(path)->Get<T>();
    }

    Assets Content{"assets"};
    Window Screen{Window::Kind::None, {}};
    Loop Game{Workers::Mode::Repeatable};
    InputState& Input = Game.GetWorld().System<InputState>();
    Container Services;
    SceneObject* Root = nullptr;
    std::string Clicks;
};

}  // namespace

TEST_F(WidgetsTest, ATouchClicksUnlessItScrollsOrLeaves) {
    // A drift of 2 units each way is still a tap, while the 40 units below turn the touch into a
    // scroll.
    Touch({0, 50}, {2, 52});
    EXPECT_EQ(Clicks, "A");
    Touch({0, 50}, {0, 90});
    EXPECT_EQ(Clicks, "A");
    // The vertical position is 1 at the top of the list and 0 at its end. The content is 300 high
    // in an area of 200, so 10 units of scrolling change it by 0.1.
    EXPECT_LT(Find<ScrollArea>("List").Position().Value().Y, 0.9f);
    // The list may still be gliding after the drag. It gets 4 seconds to come to rest before its
    // position is set.
    for (int i = 0; i < 200; ++i) RunFrame();
    Find<ScrollArea>("List").SetPosition({0, 0});
    // At the end of the list, A is out of view and C is in the lower half, where B was before.
    Touch({0, -50}, {0, -50});
    EXPECT_EQ(Clicks, "AC");
}

TEST_F(WidgetsTest, AnAreaSpringsBackFromBeyondItsEnd) {
    // The list is already at its top, so dragging it down pulls it past 1.
    Touch({0, 50}, {0, -80});
    EXPECT_GT(Find<ScrollArea>("List").Position().Value().Y, 1);
    for (int i = 0; i < 100; ++i) RunFrame();
    EXPECT_FLOAT_EQ(Find<ScrollArea>("List").Position().Value().Y, 1);
}

TEST_F(WidgetsTest, DestroyingAPressedButtonCancelsItsClick) {
    Input.PressFinger(1, {640, 410});
    RunFrame();
    // The finger is still down here. Its release must neither click nor reach the destroyed
    // button.
    Find<Button>("List/All/A").Object().DestroyNow();
    Input.LiftFinger(1);
    RunFrame();
    EXPECT_EQ(Clicks, "");
}

TEST_F(WidgetsTest, KeysMoveTheFocusUseButtonsAndStepSliders) {
    Press(Key::Down);
    Press(Key::Down);
    Press(Key::Enter);
    // Only the number of clicks is checked, not which button the two key presses led to.
    EXPECT_EQ(Clicks.size(), 1u);
    Selectable* slider = &Find<Slider>("Slider");
    // Selecting the slider directly makes the next steps independent of where the focus went
    // before.
    Game.GetWorld().System<FocusSystem>().Select(slider);
    Press(Key::Right);
    Press(Key::Right);
    EXPECT_EQ(Find<Slider>("Slider").Value().Value(), 2);
    slider->SetInteractable(false);
    // A slider that can't be used must give up the focus at the next key instead of moving.
    Press(Key::Right);
    EXPECT_NE(Game.GetWorld().System<FocusSystem>().Selected(), slider);
}

TEST_F(WidgetsTest, ASliderFollowsTheFinger) {
    // The slider spans -400 to -200, so -250 is at 150 / 200 of its range of 10. The finger also
    // leaves it upwards, which must not end the drag.
    Touch({-390, 0}, {-250, 100});
    // The finger ends at 7.5, which the slider rounds to a whole number.
    EXPECT_EQ(Find<Slider>("Slider").Value().Value(), 8);
}

TEST_F(WidgetsTest, TheMouseHighlightsButtonsAndItsWheelScrolls) {
    auto& button = Find<Button>("List/All/A");
    auto state = [&] { return button.State().Value(); };
    Input.MoveMouse({640, 410});
    RunFrame();
    EXPECT_EQ(state(), SelectableState::Highlighted);
    Input.SetMouseButton(MouseButton::Left, true);
    RunFrame();
    EXPECT_EQ(state(), SelectableState::Pressed);
    // This is to the left of the list, so the button is released outside A and must not click.
    Input.MoveMouse({300, 418});
    RunFrame();
    EXPECT_EQ(state(), SelectableState::Normal) << "the pointer can still come back";
    Input.SetMouseButton(MouseButton::Left, false);
    RunFrame();
    EXPECT_EQ(Clicks, "");
    Input.MoveMouse({640, 410});
    Input.TurnWheel({0, -1});
    // The wheel's scroll gets 0.6 seconds to arrive: 1 - 90 / 100 leaves 0.1.
    for (int i = 0; i < 30; ++i) RunFrame();
    // A notch of the wheel scrolls by 90 units, and the list is 100 longer than its area.
    EXPECT_NEAR(Find<ScrollArea>("List").Position().Value().Y, 0.1f, 0.01f);
}

TEST_F(WidgetsTest, AnAnimatorShowsTheStateOfAButton) {
    // The transitions name no state to start from, and their conditions have the names of button
    // states. That is how the button controls the animator without knowing its states.
    auto plan = std::make_shared<AnimatorPlan>(FromJson<AnimatorPlan>(Json::Parse(R"({
        "Parameters": {"Normal": "Trigger", "Highlighted": "Trigger", "Selected": "Trigger", "Pressed": "Trigger",
                       "Disabled": "Trigger"},
        "Layers": [{"States": [{"Name": "Rests"}, {"Name": "Sinks"}, {"Name": "Sleeps"}],
            "Transitions": [{"To": "Rests", "Conditions": ["Normal"]}, {"To": "Sinks", "Conditions": ["Pressed"]},
                            {"To": "Sleeps", "Conditions": ["Disabled"]}]}]})")));
    plan->Connect();
    auto& button = Find<Button>("List/All/A");
    button.Transition = SelectableTransition::Animation;
    auto& animator = button.Object().Add<Animator>();
    animator.Plan = plan;
    // `Add` returned an animator without a plan, so it is set up again once the plan is there.
    animator.OnCreated();
    // Each call runs a frame before it reads the state, so the checks after a touch come two
    // frames after the input changed.
    auto state = [&] {
        RunFrame();
        return animator.State().Name();
    };
    EXPECT_EQ(state(), "Rests");
    Input.PressFinger(1, {640, 410});
    RunFrame();
    EXPECT_EQ(state(), "Sinks");
    Input.LiftFinger(1);
    RunFrame();
    EXPECT_EQ(state(), "Rests");
    button.SetInteractable(false);
    EXPECT_EQ(state(), "Sleeps");
}

TEST_F(WidgetsTest, ATapOnAScrollingListOnlyStopsIt) {
    // A quick flick of 40 units leaves the list gliding. The next touch catches it and must not
    // count as a click.
    Touch({0, -40}, {0, 0}, 2);
    Touch({0, 40}, {0, 40}, 1);
    EXPECT_EQ(Clicks, "");
    Vector2 positionWhenStopped = Find<ScrollArea>("List").Position().Value();
    for (int i = 0; i < 10; ++i) RunFrame();
    // Ten more frames show that the list has really stopped. The same tap then clicks, as nothing
    // is moving any more.
    EXPECT_EQ(Find<ScrollArea>("List").Position().Value(), positionWhenStopped);
    Touch({0, 40}, {0, 40}, 1);
    EXPECT_EQ(Clicks.size(), 1u);
}

TEST_F(WidgetsTest, TheSecondTapOnAButtonThatVanishedIsStray) {
    // A stray tap follows quickly, close to the first one, after the button there has vanished.
    // The cases change one of these conditions at a time. One frame of 0.8 seconds must still
    // count as quick, although 25 frames of 0.02 seconds, 0.5 in all, are too long: a hitch must
    // not turn a double tap into two separate taps.
    struct Case {
        const char* Description;
        bool HasButtonVanished;
        Vector2 SecondTapPosition;
        int FramesBetween;
        double FrameSeconds;
        bool IsStrayTap;
    };
    const Case cases[] = {
        {"the second tap of a double tap", true, {10, 30}, 5, 0.02, true},
        {"the same after a frame that took long", true, {10, 30}, 1, 0.8, true},
        {"a quick tap elsewhere", true, {0, -50}, 5, 0.02, false},
        {"a later tap", true, {0, 20}, 25, 0.02, false},
        {"a quick tap on a button that stays", false, {0, 20}, 5, 0.02, false},
        {"a quick tap right below a button that stays", false, {0, -10}, 5, 0.02, false},
    };
    // With this setting, the canvas ignores stray taps, so they leave the number of clicks at 1.
    Root->Get<Canvas>()->TakesStrayTaps = false;
    for (const Case& each : cases) {
        SCOPED_TRACE(each.Description);
        Clicks.clear();
        Touch({0, 20}, {0, 20}, 1);
        // Without A, B moves up to A's place.
        Find<Button>("List/All/A").Object().SetActive(!each.HasButtonVanished);
        for (int i = 0; i < each.FramesBetween; ++i) Game.Step(each.FrameSeconds);
        Touch(each.SecondTapPosition, each.SecondTapPosition, 1);
        EXPECT_EQ(Game.GetWorld().System<PointerSystem>().IsStrayTap(), each.IsStrayTap);
        EXPECT_EQ(Clicks.size(), each.IsStrayTap ? 1u : 2u) << Clicks;
        Find<Button>("List/All/A").Object().SetActive(true);
        // Half a second passes, as in the case of the later tap, so the next case's first tap
        // isn't taken for a stray one.
        for (int i = 0; i < 25; ++i) RunFrame();
    }
}

TEST_F(WidgetsTest, DisabledPointersReleaseWithoutAClick) {
    auto& pointers = Game.GetWorld().System<PointerSystem>();
    Input.PressFinger(1, {640, 410});
    RunFrame();
    pointers.IsEnabled = false;
    RunFrame();
    // The button lets go while the finger is still down, so lifting it later can't click.
    EXPECT_EQ(Find<Button>("List/All/A").State().Value(), SelectableState::Normal);
    Input.LiftFinger(1);
    RunFrame();
    Input.PressFinger(1, {640, 410});
    RunFrame();
    EXPECT_TRUE(pointers.BeganOnUi(0)) << "the press doesn't reach the world behind";
    // The pointers are enabled again during a touch that began while they were disabled. Its
    // release must not click either.
    pointers.IsEnabled = true;
    Input.LiftFinger(1);
    RunFrame();
    EXPECT_EQ(Clicks, "");
}
