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
    GalleryTest() {
        Root.ForEach<Button>(true, [this](Button& button) {
            button.Clicked.Subscribe([this, &button] { Clicks += button.Object().Name() + " "; }).Detach();
        });
        RunFrames(2);
    }
    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            Screen.Clear(Color::Black());
            Game.Step(0.02);
            Input.NextFrame(0.02f);
        }
    }
    void SavePicture(const std::string& name) {
        if (!Pictures) return;
        RunFrames(30);
        Screen.Read().SavePng(std::string(Pictures) + "/" + name + ".png");
    }
    template <class T>
    T& At(const std::string& path) {
        return *Root.Find("Safe/Window/" + path)->Get<T>();
    }
    void Press(Key key, int times = 1) {
        for (; times > 0; --times) {
            Input.SetKey(key, true);
            RunFrames(1);
            Input.SetKey(key, false);
            RunFrames(1);
        }
    }
    Vector2 OnScreen(const UiRect& area) {
        return area.Object().GetAbove<Canvas>()->View().WorldToScreen(area.Center());
    }
    void Tap(const UiRect& area) {
        Input.PressFinger(1, OnScreen(area));
        RunFrames(2);
        Input.LiftFinger(1);
        RunFrames(2);
    }

    const char* Pictures = std::getenv("PICTURES");
    Assets Content{"assets", "tests/engine/ui"};
    Window Screen{Pictures ? Window::Kind::Offscreen : Window::Kind::None, {}};
    Loop Game{Workers::Mode::Repeatable};
    InputState& Input = Game.GetWorld().System<InputState>();
    PointerSystem& Pointers = Game.GetWorld().System<PointerSystem>();
    FocusSystem& Focus = Game.GetWorld().System<FocusSystem>();
    Container Services;
    SceneObject& Root = Content.Load<Template>("Gallery")->Instantiate(Game.GetWorld().Scene(), Services);
    std::string Clicks;
};

}  // namespace

TEST_F(GalleryTest, FitsEveryScreenAndEveryFinger) {
    for (Vector2Int size : {Vector2Int{1280, 720}, {2340, 1080}, {1024, 768}}) {
        Screen.SetSize(size);
        Screen.SetHiddenEdges({size.X / 20.0f, 0, 0, 0});
        RunFrames(2);
        Rect safe = Root.Get<Canvas>()->SafeArea();
        Root.ForEach<Selectable>(false, [&](Selectable& selectable) {
            Rect place = selectable.Area().BoundsOnCanvas();
            // Anything smaller is hard to hit with a finger.
            EXPECT_GE(std::min(place.Width, place.Height), 88) << selectable.Object().Name();
            if (selectable.Object().GetAbove<ScrollArea>()) return;
            EXPECT_TRUE(place.X >= safe.X && place.Max().X <= safe.Max().X && place.Max().Y <= safe.Max().Y)
                << selectable.Object().Name() << " at " << size.X;
        });
        SavePicture("gallery-" + std::to_string(size.X));
    }
}

TEST_F(GalleryTest, WorksByFinger) {
    Tap(At<UiRect>("Content/Left/Music"));
    EXPECT_FALSE(At<Toggle>("Content/Left/Music").IsOn().Value());
    Tap(At<UiRect>("Content/Right/Levels/View/Content/Middle"));
    EXPECT_FALSE(At<Toggle>("Content/Right/Levels/View/Content/Easy").IsOn().Value());
    Tap(At<UiRect>("Content/Right/Buttons/Play"));
    Tap(At<UiRect>("Content/Right/Sold"));
    EXPECT_EQ(Clicks, "Play ");

    auto& language = At<DropDown>("Content/Left/Language");
    Tap(language.Area());
    SavePicture("list");
    // A tap beside the open list hits an invisible button, "Outside", which only closes the list.
    Tap(At<UiRect>("Content/Right/Buttons/Play"));
    EXPECT_FALSE(language.IsOpen());
    EXPECT_EQ(Clicks, "Play Outside ");
    Tap(language.Area());
    // The first child is the template that the options are copied from.
    SceneObject& options = *language.Object().Find("List/Panel/View/Content");
    Tap(*UiRect::Of(options.Child(2)));
    EXPECT_EQ(language.Selected().Value(), 1);
    EXPECT_EQ(At<UiLabel>("Content/Left/Language/Label").Text(), "Русский");
    language.Select(6);
    Tap(language.Area());
    RunFrames(30);
    EXPECT_TRUE(UiRect::Of(*options.Parent())->Contains(UiRect::Of(options.Child(7))->Center()));
    language.SetOptions({"English"});
    EXPECT_EQ(language.Selected().Value(), -1);
    EXPECT_EQ(At<UiLabel>("Content/Left/Language/Label").Text(), "");
}

TEST_F(GalleryTest, AListScrollsEvenIfTheFingerBeganOnASlider) {
    auto& volume = At<Slider>("Content/Left/Volume");
    auto& levels = At<ScrollArea>("Content/Right/Levels/View");
    volume.Object().SetParent(*levels.Content->Object().Parent()->Find("Content"));
    RunFrames(2);
    levels.SetPosition({0, 0});
    RunFrames(2);
    auto drag = [&](Vector2 distance) {
        Vector2 from = OnScreen(*volume.Handle);
        Input.PressFinger(1, from);
        for (int i = 1; i <= 10; ++i) {
            RunFrames(1);
            Input.MoveFinger(1, from + distance * (static_cast<float>(i) / 10));
        }
        Input.LiftFinger(1);
        RunFrames(2);
    };
    drag({8, -100});
    EXPECT_GT(levels.Position().Value().Y, 0.1f);
    EXPECT_EQ(volume.Value().Value(), 0.6f);
    RunFrames(100);
    levels.SetPosition({0, 0});
    drag({100, 8});
    EXPECT_GT(volume.Value().Value(), 0.7f);
    EXPECT_EQ(levels.Position().Value().Y, 0);
}

TEST_F(GalleryTest, WorksByKeysAndGamepad) {
    Press(Key::Down);
    EXPECT_EQ(Focus.Selected(), &At<Toggle>("Content/Left/Music"))
        << "the first key only shows the selection";
    SavePicture("focus-toggle");
    Press(Key::Enter);
    EXPECT_FALSE(At<Toggle>("Content/Left/Music").IsOn().Value());
    Press(Key::Down);
    Press(Key::Left, 2);
    EXPECT_NEAR(At<Slider>("Content/Left/Volume").Value().Value(), 0.4f, 0.001f);

    auto& language = At<DropDown>("Content/Left/Language");
    int pad = Input.AddGamepad("Pad", "");
    auto push = [&](GamepadButton button) {
        Input.SetGamepadButton(pad, button, true);
        RunFrames(1);
        Input.SetGamepadButton(pad, button, false);
        RunFrames(1);
    };
    push(GamepadButton::DPadDown);
    push(GamepadButton::DPadDown);
    push(GamepadButton::A);
    EXPECT_TRUE(language.IsOpen());
    push(GamepadButton::DPadDown);
    push(GamepadButton::A);
    EXPECT_EQ(language.Selected().Value(), 3) << "it begins with the selected one";
    EXPECT_EQ(Focus.Selected(), &language);
    push(GamepadButton::A);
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
    EXPECT_EQ(Focus.Selected(), &At<Button>("Content/Right/Buttons/Later"));
    At<Button>("Content/Right/Buttons/Later").SetInteractable(false);
    RunFrames(2);
    EXPECT_EQ(Focus.Selected(), &At<Button>("Content/Right/Buttons/Play"))
        << "the neighbour of the disabled button";
    Tap(At<UiRect>("Content/Right/Buttons/Play"));
    EXPECT_EQ(Focus.Selected(), nullptr);
    int uses = 0;
    At<Button>("Content/Right/Buttons/Play").Clicked.Subscribe([&uses] { ++uses; }).Detach();
    Press(Key::Enter);
    EXPECT_EQ(uses, 1) << "after a finger, a key isn't lost";
}

TEST_F(GalleryTest, AWindowAboveTakesTheFocusAndGivesItBack) {
    Press(Key::Down);
    Selectable* before = Focus.Selected();
    SceneObject& above = Content.Load<Template>("Gallery")->Instantiate(Game.GetWorld().Scene(), Services);
    Press(Key::Down);
    EXPECT_TRUE(Focus.Selected()->Object().IsBelow(above));
    above.Destroy();
    RunFrames(2);
    EXPECT_EQ(Focus.Selected(), before);
    Root.Get<Canvas>()->TakesFocus = false;
    Press(Key::Down);
    EXPECT_EQ(Focus.Selected(), nullptr);
}

TEST_F(GalleryTest, CopiesOfLiveWidgetsAreCompleteAndIndependent) {
    auto& play = At<Button>("Content/Right/Buttons/Play");
    Input.PressFinger(1, OnScreen(play.Area()));
    RunFrames(10);
    EXPECT_LT(play.Object().LocalScale().X, 0.97f);
    SceneObject& copy = Instantiate(play.Object(), *play.Object().Parent(), Services);
    At<Toggle>("Content/Left/Vibration").Set(true);
    auto& row = At<UiRect>("Content/Left/Vibration");
    SceneObject& toggle = Instantiate(row.Object(), *row.Object().Parent(), Services);
    RunFrames(20);
    EXPECT_NEAR(copy.LocalScale().X, 1, 1e-5);
    EXPECT_TRUE(toggle.Get<Toggle>()->IsOn().Value());
    toggle.Get<Toggle>()->Set(false);
    EXPECT_TRUE(At<Toggle>("Content/Left/Vibration").IsOn().Value());
}

TEST_F(GalleryTest, ASteadyWindowAllocatesNothing) {
    Press(Key::Down);
    RunFrames(100);
    long before = allocationCount;
    RunFrames(50);
    EXPECT_EQ(allocationCount, before);
}

TEST(Gallery, DrawsWithoutAllocating) {
    Window screen{Window::Kind::Offscreen, {.Size = {320, 180}}};
    Assets content{"assets", "tests/engine/ui"};
    Loop game{Workers::Mode::Repeatable};
    Container services;
    content.Load<Template>("Gallery")->Instantiate(game.GetWorld().Scene(), services);
    for (int i = 0; i < 20; ++i) game.Step(0.02);
    long before = allocationCount;
    for (int i = 0; i < 5; ++i) game.Step(0.02);
    EXPECT_EQ(allocationCount, before);
    Bitmap seen = screen.Read();
    // The face of the main button, in the palette's gold.
    const std::uint8_t* pixel = seen.At(172, 112);
    Color gold = PaletteColor("Gold");
    EXPECT_NEAR(pixel[0], gold.R * 255, 3);
    EXPECT_NEAR(pixel[1], gold.G * 255, 3);
    EXPECT_NEAR(pixel[2], gold.B * 255, 3);
}
