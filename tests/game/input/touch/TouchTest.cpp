/*
 * Plays finger input into a running app and compares, as text, the events that the touch model
 * reports. Each test presses, moves or lifts fingers between frames; the next frames turn that
 * into events, which the fixture's recorders append to one shared list. `RunFrames` hands over
 * that list and empties it, so an expectation covers just the frames since the last call. The
 * tests cover clicks, drags with one or two fingers, and touches that begin over UI.
 */
#include "engine/input/InputState.h"
#include "engine/scene/BoundObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerSystem.h"
#include "engine/ui/UiImage.h"
#include "game/app/App.h"
#include "game/input/touch/ScreenTouchManager.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// On a screen of 1280 x 720, a finger that moves less than 12.8 pixels counts as still.
struct TouchTest : testing::Test {
    TouchTest() {
        GetWorld().System<PointerSystem>();
        Services.Bind<World>().To(GetWorld());
        CScreenTouch& touch = CreateOnNewObject<ScreenTouchManager>(Services).Model();
        auto makeRecorder = [this](const char* what) {
            // Copies the pointer `what`, which stays valid because the callers pass string
            // literals.
            return [this, what](const ScreenTouch& t) { Write(what, t.Finger, t.Screen); };
        };
        touch.PointerDown.Subscribe(makeRecorder("down")).Detach();
        touch.PointerUp.Subscribe(makeRecorder("up")).Detach();
        touch.SingleClick.Subscribe(makeRecorder("click")).Detach();
        touch.DoubleClick.Subscribe(makeRecorder("double")).Detach();
        // One recorder serves both drag streams, since the finger's name, such as Touch1 or
        // Blended, tells them apart in the text.
        auto drag = [this](const DragEvent& e) {
            Write("drag " + EnumText(e.Phase) + " from " + Text(e.Prev), e.Finger, e.Cur);
        };
        touch.FingerDrag.Subscribe(drag).Detach();
        touch.BlendedDrag.Subscribe(drag).Detach();
        touch.StartMultitouch.Subscribe([this] { Events.push_back("two begin"); }).Detach();
        touch.EndMultitouch.Subscribe([this] { Events.push_back("two end"); }).Detach();
    }
    // Changes the scene while all members still exist. They are destroyed in reverse order, so
    // `Events`, which the recorders write to, goes before `Game`.
    ~TouchTest() override { GetWorld().StartEmptyScene(""); }

    World& GetWorld() { return Game.GetLoop().GetWorld(); }
    static std::string Text(Vector2 point) {
        return std::to_string(static_cast<int>(point.X)) + "," + std::to_string(static_cast<int>(point.Y));
    }
    void Write(const std::string& what, TouchFingerEnum finger, Vector2 point) {
        Events.push_back(EnumText(finger) + " " + what + " at " + Text(point));
    }
    // Runs frames, and returns what was reported since the last call.
    std::vector<std::string> RunFrames(int count = 1) {
        while (count-- > 0) {
            Game.GetLoop().Step(0.02);
            Input.EndFrame(0.02f);
        }
        return std::exchange(Events, {});
    }
    // Leaves the lift for the caller's next `RunFrames` to report. The events of the frames before
    // it, such as the press, are dropped.
    void Tap(Vector2 point, int frames) {
        Input.PressFinger(1, point);
        RunFrames(frames);
        Input.LiftFinger(1);
    }

    App Game{Workers::Mode::Repeatable};
    Container Services;
    // Initialized through `Game`, so it must be declared after it.
    InputState& Input = GetWorld().System<InputState>();
    std::vector<std::string> Events;
};

}  // namespace

TEST_F(TouchTest, TwoClicksInARowAreADoubleClick) {
    Tap({100, 100}, 5);
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 up at 100,100", "Touch1 click at 100,100"));
    // 10 pixels away is within the limit for a still finger. The second lift comes 6 frames, or
    // 0.12 s, after the first.
    Tap({110, 100}, 5);
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 up at 110,100", "Touch1 double at 110,100"));
    // These aren't double clicks: too late, too far away, or held too long.
    Tap({110, 100}, 2);
    // Lets 0.5 s pass and drops the events of the tap before.
    RunFrames(25);
    Tap({110, 100}, 2);
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 up at 110,100", "Touch1 click at 110,100"));
    Tap({200, 100}, 2);
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 up at 200,100", "Touch1 click at 200,100"));
    // Held for 17 frames, or 0.34 s, a touch isn't even a single click.
    Tap({200, 100}, 17);
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 up at 200,100"));
}

TEST_F(TouchTest, DragsFollowOneFingerOrTheMidpointOfTwo) {
    Input.PressFinger(1, {100, 100});
    RunFrames();
    Input.MoveFinger(1, {110, 100});
    EXPECT_THAT(RunFrames(), IsEmpty());
    Input.MoveFinger(1, {120, 100});
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 drag Start from 120,100 at 120,100",
                                         "Blended drag Start from 120,100 at 120,100"));
    // The first Drag reaches back to 100, where the finger went down, so the movement before the
    // Start isn't lost.
    Input.MoveFinger(1, {121, 100});
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 drag Drag from 100,100 at 121,100",
                                         "Blended drag Drag from 100,100 at 121,100"));
    // When a second finger goes down, the midpoint jumps. That isn't a drag.
    Input.PressFinger(2, {321, 100});
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 drag Drag from 121,100 at 121,100", "Touch2 down at 321,100",
                                         "two begin"));
    // The midpoint goes from (121 + 321) / 2 = 221 to 222. A single pixel is enough here, because
    // the drag has already started.
    Input.MoveFinger(2, {323, 100});
    EXPECT_THAT(RunFrames(), testing::Contains("Blended drag Drag from 221,100 at 222,100"));
    Input.LiftFinger(1);
    // The end of multitouch is reported one frame later than this one, whose events are dropped.
    RunFrames();
    EXPECT_THAT(RunFrames(), ElementsAre("two end"));
    Input.LiftFinger(2);
    EXPECT_THAT(RunFrames(), testing::Contains("Blended drag End from 323,100 at 323,100"));
    EXPECT_THAT(RunFrames(), IsEmpty());
}

TEST_F(TouchTest, TouchesThatBeginOnAWindowStayThere) {
    SceneObject& window = GetWorld().Scene().AddChild("Window");
    window.Add<Canvas>();
    SceneObject& image = window.AddChild("Image");
    image.Add<UiRect>().SetSizeDelta({200, 200});
    image.Add<UiImage>();
    Input.PressFinger(1, {640, 360});
    // Reported as Touch1, since the finger that went down on the window isn't counted.
    Input.PressFinger(2, {100, 100});
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 down at 100,100"));
    Input.MoveFinger(1, {900, 600});
    Input.LiftFinger(2);
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 up at 100,100", "Touch1 click at 100,100"));
    Input.LiftFinger(1);
    EXPECT_THAT(RunFrames(), IsEmpty());
}

TEST_F(TouchTest, TouchesThatBeginOnAShutterCountOnceItIsOpen) {
    SceneObject& shutter = GetWorld().Scene().AddChild("Shutter");
    shutter.Add<Canvas>();
    SceneObject& curtain = shutter.AddChild("Curtain");
    curtain.Add<UiRect>().SetSizeDelta({200, 200});
    curtain.Add<UiImage>();
    Input.PressFinger(1, {640, 360});
    EXPECT_THAT(RunFrames(5), IsEmpty());
    curtain.SetActive(false);
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 down at 640,360"));
    // The finger went down before the shutter opened, so lifting it isn't a click.
    Input.LiftFinger(1);
    EXPECT_THAT(RunFrames(), ElementsAre("Touch1 up at 640,360"));

    // A finger that went down on a button is ignored, even once the button has gone.
    curtain.SetActive(true);
    // The target makes the difference: without one, the touch above was reported as soon as the
    // curtain was hidden.
    curtain.Add<PointerTarget>();
    RunFrames();
    Input.PressFinger(1, {640, 360});
    RunFrames();
    curtain.SetActive(false);
    EXPECT_THAT(RunFrames(), IsEmpty());
}
