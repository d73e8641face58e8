/*
 * Operates a window full of widgets by finger, key and gamepad, and checks the widgets, the focus
 * and the number of allocations. Each GalleryTest loads its own copy of the Gallery template. The
 * tests change Input and then call RunFrames, which lets the game react and closes the frame, so a
 * change has no effect until frames have run. Press and Tap combine these steps. Clicks on the
 * buttons that exist at the start are gathered in ClickedNames.
 */
#include "engine/base/ColorText.h"
#include "engine/data/Assets.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/PointerSystem.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/UiLabel.h"
#include "tools/AllocationCount.h"

#include <cstdlib>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// All widgets in a window, used the way players use them. If the environment variable PICTURES names a
// folder, the tests save pictures there.
struct GalleryTest : testing::Test {
    // Records the name of each clicked button with a space behind it, so that the tests can
    // compare the order of all clicks at once. The two frames arrange the window before a test
    // measures it.
    GalleryTest() {
        Root.ForEachBelow<Button>(true, [this](Button& button) {
            button.Clicked.Subscribe([this, &button] { ClickedNames += button.Object().Name() + " "; })
                .Detach();
        });
        RunFrames(2);
    }
    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            Screen.Clear(Color::Black());
            Game.Step(0.02);
            // The input frame must end after the step, so that the step still sees what was
            // pressed or released before it.
            Input.EndFrame(0.02f);
        }
    }
    // Runs 30 additional frames, but only if pictures are wanted. What a test expects must hold
    // with and without them.
    void SavePicture(const std::string& name) {
        if (!PictureFolder) return;
        RunFrames(30);
        Screen.TakeScreenshot().SavePng(std::string(PictureFolder) + "/" + name + ".png");
    }
    // The path begins below Safe/Window. The results of Find and Get aren't checked, so the object
    // must exist and have a T.
    template <class T>
    T& Widget(const std::string& path) {
        return *Root.Find("Safe/Window/" + path)->Get<T>();
    }
    // Down and up get a frame each, because a key that is pressed and released between two steps
    // would be up again when the game looks.
    void Press(Key key, int times = 1) {
        for (; times > 0; --times) {
            Input.SetKey(key, true);
            RunFrames(1);
            Input.SetKey(key, false);
            RunFrames(1);
        }
    }
    // Converts from the units of the canvas to the pixels that fingers are given in.
    Vector2 CenterOnScreen(const UiRect& area) {
        return area.Object().GetAbove<Canvas>()->View().WorldToScreen(area.Center());
    }
    void Tap(const UiRect& area) {
        Input.PressFinger(1, CenterOnScreen(area));
        RunFrames(2);
        Input.LiftFinger(1);
        RunFrames(2);
    }

    // Comes first because the initializer of Screen reads it. In the same way, Root needs Content,
    // Game and Services above it.
    const char* PictureFolder = std::getenv("PICTURES");
    Assets Content{"assets", "tests/engine/ui"};
    Window Screen{PictureFolder ? Window::Kind::Offscreen : Window::Kind::None, {}};
    Loop Game{Workers::Mode::Repeatable};
    InputState& Input = Game.GetWorld().System<InputState>();
    PointerSystem& Pointers = Game.GetWorld().System<PointerSystem>();
    FocusSystem& Focus = Game.GetWorld().System<FocusSystem>();
    Container Services;
    SceneObject& Root = Content.Load<Template>("Gallery")->Instantiate(Game.GetWorld().Scene(), Services);
    std::string ClickedNames;
};

}  // namespace

TEST_F(GalleryTest, FitsEveryScreenAndEveryFinger) {
    for (Vector2Int size : {Vector2Int{1280, 720}, {2340, 1080}, {1024, 768}}) {
        Screen.SetSize(size);
        // Hides a strip of a twentieth of the width, for example 64 at 1280, so that the safe area
        // differs from the whole canvas.
        Screen.SetHiddenEdges({size.X / 20.0f, 0, 0, 0});
        RunFrames(2);
        Rect safe = Root.Get<Canvas>()->SafeArea();
        Root.ForEachBelow<Selectable>(false, [&](Selectable& selectable) {
            Rect bounds = selectable.Area().BoundsOnCanvas();
            // Anything smaller is hard to hit with a finger.
            EXPECT_GE(std::min(bounds.Width, bounds.Height), 88) << selectable.Object().Name();
            // What is inside a scroll area may lie out of view until it is scrolled there, so only
            // its size is checked.
            if (selectable.Object().GetAbove<ScrollArea>()) return;
            EXPECT_TRUE(bounds.X >= safe.X && bounds.Max().X <= safe.Max().X &&
                        bounds.Max().Y <= safe.Max().Y)
                << selectable.Object().Name() << " at " << size.X;
        });
        SavePicture("gallery-" + std::to_string(size.X));
    }
}

TEST_F(GalleryTest, WorksByFinger) {
    Tap(Widget<UiRect>("Content/Left/Music"));
    EXPECT_FALSE(Widget<Toggle>("Content/Left/Music").IsOn().Value());
    // Easy and Middle exclude each other, so choosing one turns the other off.
    Tap(Widget<UiRect>("Content/Right/Levels/View/Content/Middle"));
    EXPECT_FALSE(Widget<Toggle>("Content/Right/Levels/View/Content/Easy").IsOn().Value());
    Tap(Widget<UiRect>("Content/Right/Buttons/Play"));
    Tap(Widget<UiRect>("Content/Right/Sold"));
    // The tap on Sold must not add a click.
    EXPECT_EQ(ClickedNames, "Play ");

    auto& language = Widget<DropDown>("Content/Left/Language");
    Tap(language.Area());
    SavePicture("list");
    // A tap beside the open list hits an invisible button, "Outside", which only closes the list.
    Tap(Widget<UiRect>("Content/Right/Buttons/Play"));
    EXPECT_FALSE(language.IsOpen());
    EXPECT_EQ(ClickedNames, "Play Outside ");
    Tap(language.Area());
    // The first child is the template that the options are copied from.
    SceneObject& options = *language.Object().Find("List/Panel/View/Content");
    // Since the template comes first, child 2 is option 1.
    Tap(*UiRect::Of(options.Child(2)));
    EXPECT_EQ(language.Selected().Value(), 1);
    EXPECT_EQ(Widget<UiLabel>("Content/Left/Language/Label").Text(), "Русский");
    // Option 6 is child 7. The opened list must have scrolled far enough to show its middle.
    language.Select(6);
    Tap(language.Area());
    RunFrames(30);
    EXPECT_TRUE(UiRect::Of(*options.Parent())->Contains(UiRect::Of(options.Child(7))->Center()));
    language.SetOptions({"English"});
    // With a single option left, index 6 doesn't exist any more, so nothing is selected and the
    // label is empty.
    EXPECT_EQ(language.Selected().Value(), -1);
    EXPECT_EQ(Widget<UiLabel>("Content/Left/Language/Label").Text(), "");
}

TEST_F(GalleryTest, ASliderInAListLeavesVerticalDragsToTheList) {
    auto& volume = Widget<Slider>("Content/Left/Volume");
    auto& levels = Widget<ScrollArea>("Content/Right/Levels/View");
    // Moves the slider into the scrolled content, where both widgets could claim the same drag.
    volume.Object().SetParent(*levels.Content->Object().Parent()->Find("Content"));
    RunFrames(2);
    levels.SetPosition({0, 0});
    RunFrames(2);
    auto drag = [&](Vector2 distance) {
        // Looks up the handle for every drag, because scrolling and sliding move it.
        Vector2 from = CenterOnScreen(*volume.Handle);
        Input.PressFinger(1, from);
        for (int i = 1; i <= 10; ++i) {
            RunFrames(1);
            Input.MoveFinger(1, from + distance * (static_cast<float>(i) / 10));
        }
        Input.LiftFinger(1);
        RunFrames(2);
    };
    // A mostly vertical drag scrolls the list and must leave the slider at exactly its initial
    // 0.6, despite the 8 pixels sideways.
    drag({8, -100});
    EXPECT_GT(levels.Position().Value().Y, 0.1f);
    EXPECT_EQ(volume.Value().Value(), 0.6f);
    // Lets the list come to rest, so that leftover motion can't disturb the second drag.
    RunFrames(100);
    levels.SetPosition({0, 0});
    drag({100, 8});
    EXPECT_GT(volume.Value().Value(), 0.7f);
    EXPECT_EQ(levels.Position().Value().Y, 0);
}

TEST_F(GalleryTest, WorksByKeysAndGamepad) {
    Press(Key::Down);
    EXPECT_EQ(Focus.Selected(), &Widget<Toggle>("Content/Left/Music"))
        << "the first key only shows the selection";
    SavePicture("focus-toggle");
    Press(Key::Enter);
    EXPECT_FALSE(Widget<Toggle>("Content/Left/Music").IsOn().Value());
    Press(Key::Down);
    Press(Key::Left, 2);
    // Two presses to the left lower the value from 0.6 in steps of 0.1.
    EXPECT_NEAR(Widget<Slider>("Content/Left/Volume").Value().Value(), 0.4f, 0.001f);

    auto& language = Widget<DropDown>("Content/Left/Language");
    int pad = Input.AddGamepad("Pad", "");
    auto pressButton = [&](GamepadButton button) {
        Input.SetGamepadButton(pad, button, true);
        RunFrames(1);
        Input.SetGamepadButton(pad, button, false);
        RunFrames(1);
    };
    pressButton(GamepadButton::DPadDown);
    pressButton(GamepadButton::DPadDown);
    pressButton(GamepadButton::A);
    EXPECT_TRUE(language.IsOpen());
    pressButton(GamepadButton::DPadDown);
    pressButton(GamepadButton::A);
    EXPECT_EQ(language.Selected().Value(), 3) << "the focus begins on the selected option";
    EXPECT_EQ(Focus.Selected(), &language);
    pressButton(GamepadButton::A);
    // B stays down for the check, because closing the list counts as the use of this press. After
    // the release, a further frame must clear that again.
    Input.SetGamepadButton(pad, GamepadButton::B, true);
    RunFrames(1);
    EXPECT_TRUE(Focus.IsBackUsed());
    EXPECT_FALSE(language.IsOpen());
    Input.SetGamepadButton(pad, GamepadButton::B, false);
    RunFrames(1);
    EXPECT_FALSE(Focus.IsBackUsed());

    Press(Key::Right);
    Press(Key::Right);
    SavePicture("focus-button");
    EXPECT_EQ(Focus.Selected(), &Widget<Button>("Content/Right/Buttons/Later"));
    Widget<Button>("Content/Right/Buttons/Later").SetInteractable(false);
    RunFrames(2);
    EXPECT_EQ(Focus.Selected(), &Widget<Button>("Content/Right/Buttons/Play"))
        << "the neighbour of the disabled button";
    Tap(Widget<UiRect>("Content/Right/Buttons/Play"));
    EXPECT_EQ(Focus.Selected(), nullptr);
    // Subscribes only after the tap, so that the count contains nothing but the click by key.
    int clickCount = 0;
    Widget<Button>("Content/Right/Buttons/Play").Clicked.Subscribe([&clickCount] { ++clickCount; }).Detach();
    Press(Key::Enter);
    EXPECT_EQ(clickCount, 1) << "after a finger, a key isn't lost";
}

TEST_F(GalleryTest, AWindowAboveTakesTheFocusAndGivesItBack) {
    Press(Key::Down);
    Selectable* selectedBefore = Focus.Selected();
    SceneObject& upperWindow =
        Content.Load<Template>("Gallery")->Instantiate(Game.GetWorld().Scene(), Services);
    // Although the lower window had a selection, the key must now select something in the upper
    // one.
    Press(Key::Down);
    EXPECT_TRUE(Focus.Selected()->Object().IsBelow(upperWindow));
    upperWindow.Destroy();
    RunFrames(2);
    EXPECT_EQ(Focus.Selected(), selectedBefore);
    // A canvas that doesn't take the focus leaves the key without a target.
    Root.Get<Canvas>()->TakesFocus = false;
    Press(Key::Down);
    EXPECT_EQ(Focus.Selected(), nullptr);
}

TEST_F(GalleryTest, CopiesOfLiveWidgetsAreCompleteAndIndependent) {
    auto& play = Widget<Button>("Content/Right/Buttons/Play");
    Input.PressFinger(1, CenterOnScreen(play.Area()));
    RunFrames(10);
    EXPECT_LT(play.Object().LocalScale().X, 0.97f);
    // Copies the button while a finger holds it and it is shrunk. The copy isn't pressed itself,
    // so it must return to full size.
    SceneObject& copy = Instantiate(play.Object(), *play.Object().Parent(), Services);
    Widget<Toggle>("Content/Left/Vibration").Set(true);
    auto& row = Widget<UiRect>("Content/Left/Vibration");
    SceneObject& toggleCopy = Instantiate(row.Object(), *row.Object().Parent(), Services);
    RunFrames(20);
    EXPECT_NEAR(copy.LocalScale().X, 1, 1e-5);
    EXPECT_TRUE(toggleCopy.Get<Toggle>()->IsOn().Value());
    // The copy takes over the state of the toggle, but a later change to it must not reach the
    // original.
    toggleCopy.Get<Toggle>()->Set(false);
    EXPECT_TRUE(Widget<Toggle>("Content/Left/Vibration").IsOn().Value());
}

TEST_F(GalleryTest, ASteadyWindowAllocatesNothing) {
    // Shows the selection first, so that the focus is part of what is measured. The 100 frames let
    // animations end and buffers reach their final size.
    Press(Key::Down);
    RunFrames(100);
    long countBefore = allocationCount;
    RunFrames(50);
    EXPECT_EQ(allocationCount, countBefore);
}

// Uses its own offscreen window, since the fixture draws only if pictures are wanted. The suite
// has another name because GoogleTest doesn't allow TEST and TEST_F in the same one.
TEST(Gallery, DrawsWithoutAllocating) {
    Window screen{Window::Kind::Offscreen, {.Size = {320, 180}}};
    Assets content{"assets", "tests/engine/ui"};
    Loop game{Workers::Mode::Repeatable};
    Container services;
    content.Load<Template>("Gallery")->Instantiate(game.GetWorld().Scene(), services);
    for (int i = 0; i < 20; ++i) game.Step(0.02);
    long countBefore = allocationCount;
    for (int i = 0; i < 5; ++i) game.Step(0.02);
    EXPECT_EQ(allocationCount, countBefore);
    Bitmap picture = screen.TakeScreenshot();
    // The face of the main button, in the palette's gold.
    const std::uint8_t* pixel = picture.At(172, 112);
    Color gold = PaletteColor("Gold");
    // The palette's channels range from 0 to 1 and those of the picture from 0 to 255. A
    // difference of 3 leaves room for rounding.
    EXPECT_NEAR(pixel[0], gold.R * 255, 3);
    EXPECT_NEAR(pixel[1], gold.G * 255, 3);
    EXPECT_NEAR(pixel[2], gold.B * 255, 3);
}
