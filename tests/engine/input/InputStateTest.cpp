/*
 * Tests the input state by feeding it raw events, as a platform layer would, and reading back
 * touches, keys, mouse, gamepads and text. EndFrame() separates the frames: it turns news such as
 * a press into a lasting state, clears typed text and lets rumble time run. Most tests therefore
 * send events, check them, end the frame and check again. One test runs a whole game loop to
 * compare what frames and fixed steps see, and another counts memory allocations.
 */
#include "engine/input/InputState.h"
#include "engine/scene/Loop.h"
#include "tools/AllocationCount.h"

#include <gmock/gmock.h>

namespace Engine {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr float FrameSeconds = 0.02f;

// Returns the number and phase of each touch: "0 Began", "1 Moved" ...
static std::vector<std::string> TouchTexts(const InputState& input) {
    std::vector<std::string> list;
    for (const FingerTouch& touch : input.Touches())
        list.push_back(std::to_string(touch.FingerIndex) + " " + EnumText(touch.Phase));
    return list;
}

TEST(InputState, FollowsFingersFromFrameToFrame) {
    InputState input;
    input.PressFinger(700, {10, 20}, 0.5f);
    // A move in the frame of the press updates the position, but the phase stays Began, so that
    // the start of the touch isn't missed.
    input.MoveFinger(700, {11, 20}, 0.5f);
    EXPECT_THAT(TouchTexts(input), ElementsAre("0 Began"));
    EXPECT_EQ(input.Touches()[0].Position, Vector2(11, 20));
    EXPECT_EQ(input.Touches()[0].Pressure, 0.5f);

    input.EndFrame(FrameSeconds);
    input.PressFinger(701, {50, 50});
    EXPECT_THAT(TouchTexts(input), ElementsAre("0 Stationary", "1 Began"));

    input.EndFrame(FrameSeconds);
    input.LiftFinger(700);
    input.MoveFinger(701, {60, 50});
    // The first finger's number is still in use in the frame in which it is lifted.
    input.PressFinger(702, {1, 1});
    EXPECT_THAT(TouchTexts(input), ElementsAre("0 Ended", "1 Moved", "2 Began"));

    input.EndFrame(FrameSeconds);
    // Number 0 is free again and is reused, but the new touch comes last in the list: the order is
    // that of the presses, not of the numbers.
    input.PressFinger(703, {2, 2});
    EXPECT_THAT(TouchTexts(input), ElementsAre("1 Stationary", "2 Stationary", "0 Began"));
}

TEST(InputState, ReportsBothEndsOfATapShorterThanAFrame) {
    InputState input;
    // Both taps come from the same finger within one frame, and must still become two touches with
    // numbers of their own.
    for (int tap = 0; tap < 2; ++tap) {
        input.PressFinger(5, {1, 1});
        input.LiftFinger(5);
    }
    input.SetKey(Key::Space, true);
    input.SetKey(Key::Space, false);
    // The lifts are held back: the touches show Began in this frame and Ended in the next. A key
    // needs no such delay, because WentDown and WentUp can both be true in one frame.
    EXPECT_THAT(TouchTexts(input), ElementsAre("0 Began", "1 Began"));
    EXPECT_TRUE(input.WentDown(Key::Space) && input.WentUp(Key::Space) && !input.IsDown(Key::Space));
    input.EndFrame(FrameSeconds);
    EXPECT_THAT(TouchTexts(input), ElementsAre("0 Ended", "1 Ended"));
    EXPECT_FALSE(input.WentDown(Key::Space) || input.WentUp(Key::Space));
    input.EndFrame(FrameSeconds);
    EXPECT_THAT(TouchTexts(input), IsEmpty());
}

// At 144 frames per second most frames have no fixed step; at 20 they have two or three.
TEST(InputState, ReportsEachPressInOneFixedStep) {
    for (double frameLength : {1 / 144.0, 1 / 60.0, 0.05}) {
        Loop loop(Workers::Mode::Repeatable);
        InputState& input = loop.GetWorld().System<InputState>();
        int gamepadId = input.AddGamepad("Pad", "");
        int seenInSteps[5] = {}, seenInFrames[5] = {};
        // Adds what is new at the moment of the call. A press seen by two steps would be counted
        // twice, and a press that falls between steps would be missing.
        auto count = [&](int* counts) {
            counts[0] += input.WentDown(Key::Space);
            counts[1] += input.Mouse().Buttons.WentDown(MouseButton::Right);
            counts[2] += input.FindGamepad(gamepadId)->Buttons.WentUp(GamepadButton::A);
            counts[3] += static_cast<int>(input.Mouse().Wheel.Y);
            for (const FingerTouch& touch : input.Touches()) counts[4] += touch.Phase == FingerPhase::Began;
        };
        Subscription countingSteps = loop.PreFixedStep.Subscribe([&] { count(seenInSteps); });
        Subscription countingFrames = loop.Frame.Subscribe([&] { count(seenInFrames); });

        auto playFrames = [&](int frames) {
            for (int i = 0; i < frames; ++i) {
                // Down for two frames and up for two, which makes 10 presses and 10 releases in 40
                // frames. In the second frame of each pair the same state is sent again, and must
                // not count as a new press.
                bool isDown = i % 4 < 2;
                input.SetKey(Key::Space, isDown);
                input.SetMouseButton(MouseButton::Right, isDown);
                input.SetGamepadButton(gamepadId, GamepadButton::A, isDown);
                if (i % 4 == 0) input.TurnWheel({0, 1});
                isDown ? input.PressFinger(5, {1, 1}) : input.LiftFinger(5);
                // The step must run before EndFrame(), or its subscribers would find the frame's
                // presses already gone.
                loop.Step(frameLength);
                input.EndFrame(FrameSeconds);
            }
            // The last release comes two frames before the end. At 144 frames per second these
            // last less than 14 milliseconds, which may be too short for a fixed step, so one more
            // step gives the release its chance to be seen.
            loop.Step(0.02);
        };
        playFrames(40);
        EXPECT_THAT(seenInFrames, testing::Each(10)) << frameLength;
        EXPECT_THAT(seenInSteps, testing::Each(10)) << frameLength;
        // Steps after a pause don't see the presses made during it.
        loop.Time().SetTimeScale(0);
        std::fill_n(seenInSteps, 5, 0);
        playFrames(40);
        loop.Time().SetTimeScale(1);
        // Enough time for several fixed steps, which would show presses left over from the pause.
        for (int i = 0; i < 4; ++i) loop.Step(0.02);
        EXPECT_THAT(seenInSteps, testing::Each(0)) << frameLength;
    }
}

TEST(InputState, CountsTheLeftMouseButtonAsAFinger) {
    InputState input;
    input.MoveMouse({100, 40});
    EXPECT_THAT(TouchTexts(input), IsEmpty());
    input.SetMouseButton(MouseButton::Right, true);
    EXPECT_THAT(TouchTexts(input), IsEmpty());
    input.SetMouseButton(MouseButton::Left, true);
    // Ends the frame of the press, so that the move below can show as Moved instead of Began.
    input.EndFrame(FrameSeconds);
    input.MoveMouse({110, 40});
    EXPECT_THAT(TouchTexts(input), ElementsAre("0 Moved"));
    EXPECT_EQ(input.Touches()[0].Position, Vector2(110, 40));
}

TEST(InputState, ReleasesEverythingWhenTheGameLosesFocus) {
    InputState input;
    int gamepadId = input.AddGamepad("Pad", "");
    input.PressFinger(1, {1, 1});
    input.SetKey(Key::Left, true);
    input.SetGamepadButton(gamepadId, GamepadButton::A, true);
    input.SetGamepadAxis(gamepadId, GamepadAxis::LeftX, 1);
    // Makes the presses old, so that what is seen next comes from ReleaseAll() alone.
    input.EndFrame(FrameSeconds);
    input.ReleaseAll();
    EXPECT_THAT(TouchTexts(input), ElementsAre("0 Cancelled"));
    EXPECT_TRUE(input.WentUp(Key::Left) && !input.IsDown(Key::Left));
    EXPECT_FALSE(input.Gamepads()[0].Buttons.AnyDown());
    EXPECT_EQ(input.Gamepads()[0].LeftStick(), Vector2());
    // Late events about the old presses are ignored.
    input.EndFrame(FrameSeconds);
    input.MoveFinger(1, {5, 5});
    input.LiftFinger(1);
    // The key is already up, so this must not report a second release.
    input.SetKey(Key::Left, false);
    EXPECT_THAT(TouchTexts(input), IsEmpty());
    EXPECT_FALSE(input.WentUp(Key::Left));
}

TEST(InputState, GamepadsCanComeAndGoInAnyOrder) {
    InputState input;
    int changeCount = 0;
    Subscription counting = input.GamepadsChanged.Subscribe([&] { ++changeCount; });
    int firstId = input.AddGamepad("One", "aa");
    int secondId = input.AddGamepad("Two", "bb");
    input.SetGamepadButton(firstId, GamepadButton::A, true);
    EXPECT_EQ(input.LastUsedGamepadId().Value(), firstId);

    input.RemoveGamepad(firstId);
    // An id of 0 means that no gamepad was used last. The second one doesn't take over, since none
    // of its buttons was pressed.
    EXPECT_EQ(input.LastUsedGamepadId().Value(), 0);
    // Late events from a disconnected gamepad are ignored.
    input.SetGamepadButton(firstId, GamepadButton::A, false);
    input.SetGamepadAxis(firstId, GamepadAxis::LeftX, 1);
    input.Rumble(firstId, 0, 1, 1);
    input.RemoveGamepad(firstId);
    EXPECT_EQ(input.LastUsedGamepadId().Value(), 0);

    int reconnectedId = input.AddGamepad("One", "aa");
    // The same model gets a new id when it returns, so late events for the old id can't reach it.
    EXPECT_NE(reconnectedId, firstId);
    ASSERT_EQ(input.Gamepads().size(), 2u);
    EXPECT_EQ(input.Gamepads()[0].Id, secondId);
    EXPECT_FALSE(input.FindGamepad(reconnectedId)->Buttons.IsDown(GamepadButton::A));
    input.RemoveGamepad(secondId);
    input.RemoveGamepad(reconnectedId);
    EXPECT_TRUE(input.Gamepads().empty());
    // Three gamepads were added and three removed; the repeated removal of the first one changes
    // nothing and isn't counted.
    EXPECT_EQ(changeCount, 6);
}

TEST(InputState, ATremblingTriggerIsPressedOnce) {
    InputState input;
    int gamepadId = input.AddGamepad("Pad", "");
    // This reference is kept for the whole test, which neither adds nor removes a gamepad after
    // this line.
    const auto& buttons = input.Gamepads()[0].Buttons;
    input.SetGamepadAxis(gamepadId, GamepadAxis::RightTrigger, 0.51f);
    EXPECT_TRUE(buttons.WentDown(GamepadButton::RightTrigger));
    input.EndFrame(FrameSeconds);
    // A trigger is let go at a lower value than the one that presses it: 0.48 still counts as
    // down, 0.3 doesn't. With a single limit at 0.5, this dip would give a second press.
    input.SetGamepadAxis(gamepadId, GamepadAxis::RightTrigger, 0.48f);
    input.SetGamepadAxis(gamepadId, GamepadAxis::RightTrigger, 0.52f);
    EXPECT_TRUE(buttons.IsDown(GamepadButton::RightTrigger) &&
                !buttons.WentDown(GamepadButton::RightTrigger));
    input.SetGamepadAxis(gamepadId, GamepadAxis::RightTrigger, 0.3f);
    EXPECT_TRUE(buttons.WentUp(GamepadButton::RightTrigger));
}

struct FakeHardware : InputHardware {
    std::vector<std::string> Calls;
    void SetMotors(int, float heavy, float light) override {
        Calls.push_back(std::to_string(static_cast<int>(heavy * 10)) + " " +
                        std::to_string(static_cast<int>(light * 10)));
    }
    void StartTextInput(const Rect&) override { Calls.push_back("text"); }
    void StopTextInput() override { Calls.push_back("no text"); }
};

TEST(InputState, RunsEachMotorForItsOwnTime) {
    InputState input;
    FakeHardware hardware;
    input.SetHardware(&hardware);
    int gamepadId = input.AddGamepad("Pad", "");
    input.Rumble(gamepadId, 0, 0.5f, 0.2f);
    input.Rumble(gamepadId, 1, 0.3f, 0.1f);
    // The light motor's 0.1 seconds end in the second frame, at 0.12, and the heavy motor's 0.2 in
    // the fourth, at 0.24. The first and third frames change nothing and make no call.
    for (int i = 0; i < 4; ++i) input.EndFrame(0.06f);
    EXPECT_THAT(hardware.Calls, ElementsAre("5 0", "5 3", "5 0", "0 0"));
}

TEST(InputState, TextNeedsStartTextInputAndHeldKeysRepeat) {
    InputState input;
    // Text that arrives before StartTextInput() is dropped.
    input.TypeText("lost");
    EXPECT_EQ(input.TypedText(), "");
    input.StartTextInput({});
    input.Compose("に");
    // Finished text replaces the composition, and two pieces within one frame are joined.
    input.TypeText("日");
    input.TypeText("本");
    EXPECT_EQ(input.TypedText(), "日本");
    EXPECT_EQ(input.Composition(), "");
    input.SetKey(Key::Backspace, true);
    input.EndFrame(FrameSeconds);
    EXPECT_EQ(input.TypedText(), "");
    EXPECT_FALSE(input.WentDownOrRepeated(Key::Backspace));
    // Another press of a key that is already down counts as a repeat, not as a new press.
    input.SetKey(Key::Backspace, true);
    EXPECT_TRUE(input.WentDownOrRepeated(Key::Backspace) && !input.WentDown(Key::Backspace));
}

TEST(InputState, AllocatesNothingInSteadyPlay) {
    InputState input;
    int gamepadId = input.AddGamepad("Pad", "");
    input.StartTextInput({});
    // Counted after the setup, which may allocate. The loop gets no frames to warm up, so even its
    // first round must manage without new memory.
    long countBefore = allocationCount;
    for (int i = 0; i < 100; ++i) {
        input.EndFrame(FrameSeconds);
        input.PressFinger(i, {1.0f * i, 2});
        input.MoveFinger(i, {1.0f * i, 3});
        // Lifts the finger of the round before, so touches overlap but don't pile up. In the first
        // round this is finger -1, which was never pressed.
        input.LiftFinger(i - 1);
        input.SetKey(Key::A, i % 2);
        input.TypeText("a");
        input.SetGamepadAxis(gamepadId, GamepadAxis::LeftTrigger, i % 3 / 2.0f);
        // Shorter than a frame, so the motor stops and starts again in each round.
        input.Rumble(gamepadId, 0, 1, 0.01f);
    }
    EXPECT_EQ(allocationCount, countBefore);
}

}  // namespace Engine
