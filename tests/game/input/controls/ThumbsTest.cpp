/*
 * Checks how fingers on the screen become directions, presses and commands. The fixture writes a
 * small window with a direction pad and a jump button to a temporary folder, and the tests press,
 * move and lift numbered fingers at pixel positions. A frame has to run after each change before
 * the pad or button takes notice, but the pad works out its direction at once when it starts or
 * stops accepting touches. The results are read from the pad, the button or the input model. The
 * last test uses the game's own gesture window instead.
 */
#include "engine/data/Assets.h"
#include "engine/scene/BoundObject.h"
#include "engine/scene/Template.h"
#include "engine/ui/PointerSystem.h"
#include "game/app/App.h"
#include "game/input/InputModel.h"
#include "game/input/controls/ControlButtonView.h"
#include "game/input/controls/DirectionPad.h"
#include "game/input/controls/ReactiveButton.h"
#include "game/input/touch/ScreenTouchManager.h"
#include "tests/engine/data/TestFolder.h"
#include "tests/game/ui/SilentAudio.h"

#include <gtest/gtest.h>

using namespace Quarro;
using Dir = DirectionEnum;

namespace {

// The pad refers to its four arrows by the names of its children. Their images don't catch the
// pointer, so a touch on an arrow is left to the pad, which picks the direction from the position.
// The jump button has no such setting and takes its own touches. `RadiusOffset` is the 50 pixels
// by which thumbs may miss the pad.
constexpr const char* PadTemplate =
    R"({"Components": [{"Type": "UiRect", "Fill": [0, 0, 0, 0]}, {"Type": "Canvas"}],
    "Children": [
    {"Name": "Pad", "Components": [{"Type": "UiRect"}, {"Type": "DirectionPad", "RadiusOffset": 50,
        "LeftButton": "Left", "RightButton": "Right", "UpButton": "Up", "DownButton": "Down"}], "Children": [
        {"Name": "Left", "Base": "ui/controls/Button", "Components": [{"Type": "UiRect", "AnchoredPosition": [-40, 0]}, {"Type": "UiImage", "CatchesPointer": false}]},
        {"Name": "Right", "Base": "ui/controls/Button", "Components": [{"Type": "UiRect", "AnchoredPosition": [40, 0]}, {"Type": "UiImage", "CatchesPointer": false}]},
        {"Name": "Up", "Base": "ui/controls/Button", "Components": [{"Type": "UiRect", "AnchoredPosition": [0, 20]}, {"Type": "UiImage", "CatchesPointer": false}]},
        {"Name": "Down", "Base": "ui/controls/Button", "Components": [{"Type": "UiRect", "AnchoredPosition": [0, -20]}, {"Type": "UiImage", "CatchesPointer": false}]}]},
    {"Name": "Jump", "Base": "ui/controls/Button", "Components": [
        {"Type": "UiRect", "AnchoredPosition": [400, 0]}, {"Type": "ReactiveButton", "Implementation": "UpdateBased"}]}]})";

// The pad is in the middle of the screen, at 640, 360. The jump button is at 1040, 360.
struct ThumbsTest : testing::Test {
    ThumbsTest() {
        // Has to be written before a test loads "Pad". `Content` is given this folder in addition
        // to the game's assets.
        Folder.Write("Pad.json", PadTemplate);
        Services.Bind<World>().To(GetWorld());
        Services.Bind<InputModel>().To(Input);
        Services.Bind<SilentAudio>().As<IAudio>();
        GetWorld().System<PointerSystem>();
        Touch = &CreateOnNewObject<ScreenTouchManager>(Services).Model();
        Services.Bind<CScreenTouch>().To(*Touch);
    }
    // Empties the scene while the input model and the container still exist, since both are
    // destroyed before `Game`.
    ~ThumbsTest() override { GetWorld().StartEmptyScene(""); }

    World& GetWorld() { return Game.GetLoop().GetWorld(); }
    void RunFrames(int count = 1) {
        while (count-- > 0) {
            Game.GetLoop().Step(0.02);
            Devices.EndFrame(0.02f);
        }
    }
    // Creates the whole window, including the jump button. The pad gets the touch model and both
    // sensitivities from `Configure`, not from the container.
    DirectionPad& AddPad() {
        SceneObject& window = Content.Load<Template>("Pad")->Instantiate(GetWorld().Scene(), Services);
        auto& pad = *window.GetBelow<DirectionPad>();
        pad.Configure(*Touch, Input.HorizontalSensitivity, Input.VerticalSensitivity);
        return pad;
    }
    Held<InputCommand> Command() const { return Input.Command().Value(); }

    TestFolder Folder;
    Assets Content{"assets", Folder / ""};
    App Game{Workers::Mode::Repeatable};
    InputState& Devices = GetWorld().System<InputState>();
    InputModel Input;
    Container Services;
    CScreenTouch* Touch = nullptr;
};

}  // namespace

TEST_F(ThumbsTest, HeldThumbSteersOnceThePadTakesTouches) {
    DirectionPad& pad = AddPad();
    // The pad refuses touches before the finger lands, so the press itself never reaches it. It
    // has to find the held finger later.
    pad.SetAcceptingTouches(false);
    RunFrames(2);
    Devices.PressFinger(1, {690, 360});
    RunFrames(2);
    // The other thumb taps the jump button in the meantime.
    Devices.PressFinger(2, {1040, 360});
    RunFrames(2);
    Devices.LiftFinger(2);
    RunFrames(2);
    for (bool isAccepting : {false, true, false, true}) {
        pad.SetAcceptingTouches(isAccepting);
        // No frame has run since the call above, so the direction must already be right when
        // `SetAcceptingTouches` returns.
        EXPECT_EQ(pad.Direction().Value(), isAccepting ? Dir::Right : Dir::None);
        RunFrames(2);
    }
    pad.SetAcceptingTouches(false);
    // Lifted while the pad isn't looking. The pad must not go on steering with a finger that is
    // gone.
    Devices.LiftFinger(1);
    RunFrames(2);
    pad.SetAcceptingTouches(true);
    EXPECT_EQ(pad.Direction().Value(), Dir::None);
}

TEST_F(ThumbsTest, TheNewestHeldFingerOnThePadSteers) {
    DirectionPad& pad = AddPad();
    // The first two are 50 pixels from the middle of the pad. The third is 400 pixels away, far
    // beyond the 150 that the pad accepts.
    constexpr Vector2 Left{590, 360}, Right{690, 360}, Jump{1040, 360};
    // Finger 1 always lands first. In the fourth case the newest finger is on the jump button, so
    // the older one on the pad steers.
    struct {
        Vector2 First, Second;
        Dir Direction;
    } cases[] = {{Left, Right, Dir::Right},
                 {Right, Left, Dir::Left},
                 {Jump, Right, Dir::Right},
                 {Right, Jump, Dir::Right},
                 {Jump, Jump, Dir::None}};
    for (const auto& fingers : cases) {
        // Both fingers land while the pad refuses touches, so it has to pick between them when it
        // accepts them again.
        pad.SetAcceptingTouches(false);
        Devices.PressFinger(1, fingers.First);
        RunFrames(2);
        Devices.PressFinger(2, fingers.Second);
        RunFrames(2);
        pad.SetAcceptingTouches(true);
        EXPECT_EQ(pad.Direction().Value(), fingers.Direction) << fingers.First.X << " " << fingers.Second.X;
        Devices.LiftFinger(1);
        Devices.LiftFinger(2);
        RunFrames(2);
        EXPECT_EQ(pad.Direction().Value(), Dir::None);
    }
}

TEST_F(ThumbsTest, AThumbOnThePadSteers) {
    DirectionPad& pad = AddPad();
    pad.SetAvailable(Dir::Left | Dir::Right | Dir::Down);
    RunFrames(2);
    // `ThumbOffset` is relative to the middle of the pad. The pad's radius is 100, but thumbs up to 50
    // farther out steer, too.
    struct {
        Vector2 ThumbOffset;
        // The offset divided by the radius of 100, with each axis kept within -1 and 1. For {-140,
        // -40} that is {-1.4, -0.4}, which becomes {-1, -0.4}. The thumb is about 146 pixels from
        // the middle there, just within the limit of 150. At 160 the pad ignores it.
        Vector2 Raw;
        // The weaker axis may be dropped: {0.2, -0.6} is only "down", and {-1, -0.4} is only
        // "left".
        Dir Direction;
    } cases[] = {
        {{14, 0}, {0, 0}, Dir::None},           // too close to the middle
        {{50, 20}, {0.5f, 0}, Dir::Right},      // this pad has no "up"
        {{-140, -40}, {-1, -0.4f}, Dir::Left},  // outside the pad, but near
        {{20, -60}, {0.2f, -0.6f}, Dir::Down}, {{160, 0}, {0, 0}, Dir::None},
    };
    for (const auto& c : cases) {
        Devices.PressFinger(1, Vector2{640, 360} + c.ThumbOffset);
        RunFrames();
        EXPECT_NEAR(Distance(pad.Raw().Value(), c.Raw), 0, 1e-3f) << c.ThumbOffset.X;
        EXPECT_EQ(pad.Direction().Value(), c.Direction) << c.ThumbOffset.X;
        Devices.LiftFinger(1);
        RunFrames(2);
        EXPECT_EQ(pad.Direction().Value(), Dir::None);
    }
    // A thumb may move from one arrow to another. Once it has left the pad, it must be lifted before it can
    // steer again.
    Devices.PressFinger(1, {700, 360});
    RunFrames();
    // The thumb goes from 60 pixels right of the middle to 40 pixels left of it without being
    // lifted.
    Devices.MoveFinger(1, {600, 360});
    RunFrames();
    EXPECT_EQ(pad.Direction().Value(), Dir::Left);
    EXPECT_TRUE(pad.Object().Find("Left")->Need<ControlButtonView>().IsSelected());
    // This is 240 pixels from the middle, so the pad lets go of the thumb. Coming back to the left
    // arrow then has no effect.
    Devices.MoveFinger(1, {400, 360});
    RunFrames();
    Devices.MoveFinger(1, {600, 360});
    RunFrames();
    EXPECT_EQ(pad.Direction().Value(), Dir::None);
}

TEST_F(ThumbsTest, SlidingToAnotherArrowCancelsThePress) {
    DirectionPad& pad = AddPad();
    // A press adds the name of its direction, and a cancellation adds "not " and the name. So
    // "Down not Down " is one press and its cancellation.
    std::string pressLog;
    pad.Presses()
        .Subscribe([&](const DirectionPress& press) {
            pressLog += (press.IsCancellation ? "not " : "") + EnumText(press.Direction) + " ";
        })
        .Detach();
    RunFrames(2);
    const Vector2 middle{640, 360}, down{640, 300}, right{700, 360}, emptySpot{1000, 100};
    // Only a finger that lands on an arrow makes a press. Sliding to another arrow cancels it, and
    // sliding back doesn't repeat it. Sliding off the pad altogether leaves the press as it is.
    struct {
        std::vector<Vector2> Path;
        const char* ExpectedLog;
    } cases[] = {
        {{down}, "Down "},
        {{emptySpot}, ""},
        {{middle}, ""},
        {{middle, right}, ""},
        {{down, right, down}, "Down not Down "},
        {{down, emptySpot}, "Down "},
    };
    for (const auto& c : cases) {
        pressLog.clear();
        Devices.PressFinger(1, c.Path[0]);
        RunFrames(2);
        // Two frames at each point make sure that the pad sees the finger there, instead of just
        // at the end of the path.
        for (std::size_t i = 1; i < c.Path.size(); ++i) {
            Devices.MoveFinger(1, c.Path[i]);
            RunFrames(2);
        }
        Devices.LiftFinger(1);
        RunFrames(2);
        EXPECT_EQ(pressLog, c.ExpectedLog);
    }
}

TEST_F(ThumbsTest, AThumbMaySlideOntoAButton) {
    // Created without `AddPad`, because this test only needs the jump button.
    SceneObject& window = Content.Load<Template>("Pad")->Instantiate(GetWorld().Scene(), Services);
    auto& jumpButton = *window.GetBelow<ReactiveButton>();
    RunFrames(2);
    Devices.PressFinger(1, {900, 360});
    RunFrames();
    EXPECT_FALSE(jumpButton.IsPressed().Value());
    Devices.MoveFinger(1, {1040, 360});
    // The button reacts before the fixed steps of the frame in which the thumb reaches it.
    bool wasPressed = false;
    // Looks at the button during the fixed step. A check after the frame would also pass if the
    // button reacted too late for that step.
    Subscription step = App::FixedScheduler().Subscribe([&] { wasPressed = jumpButton.IsPressed().Value(); });
    RunFrames();
    EXPECT_TRUE(wasPressed);
    Devices.LiftFinger(1);
    RunFrames();
    EXPECT_FALSE(jumpButton.IsPressed().Value());
}

TEST_F(ThumbsTest, GesturesSteerWithoutButtons) {
    Input.IsControlsVisibleProperty.Set(true);
    Content.Load<Template>("ui/controls/Gestures")->Instantiate(GetWorld().Scene(), Services);
    RunFrames(2);
    // Dragging the left thumb works like a stick.
    Devices.PressFinger(1, {200, 200});
    RunFrames();
    // 40 pixels from where the thumb landed is too little to steer, but the 80 pixels below are
    // enough. The distance counts from the landing point, not from a fixed place on the screen.
    Devices.MoveFinger(1, {240, 200});
    RunFrames();
    EXPECT_EQ(Input.Direction().Value(), Dir::None);
    Devices.MoveFinger(1, {280, 200});
    RunFrames();
    EXPECT_EQ(Input.Direction().Value(), Dir::Right);

    // The right thumb swipes. The command stays pending until the thumb is lifted.
    Devices.PressFinger(2, {900, 300});
    RunFrames();
    Devices.MoveFinger(2, {900, 280});
    RunFrames();
    // The thumb is now 60 pixels below its start and has drifted 2 pixels sideways, which still
    // counts as a swipe down.
    Devices.MoveFinger(2, {902, 240});
    RunFrames(10);
    // The type is checked first, so the command is used only if there is one of the right kind.
    EXPECT_TRUE(As<DownInputCommand>(Command()) && !Command()->IsProcessed());
    Devices.LiftFinger(2);
    RunFrames(4);
    EXPECT_TRUE(Command()->IsProcessed());
    // A tap with the right thumb works like the action button.
    Devices.PressFinger(2, {900, 300});
    RunFrames(3);
    Devices.LiftFinger(2);
    RunFrames();
    EXPECT_TRUE(As<ActionInputCommand>(Command()));

    // The left thumb was held all through the swipe and the tap, so the direction ends only here.
    Devices.LiftFinger(1);
    RunFrames();
    EXPECT_EQ(Input.Direction().Value(), Dir::None);
}
