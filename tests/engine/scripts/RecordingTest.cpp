/*
 * Plays a scripted game of 1000 frames while a Recorder writes it to a file, then replays that
 * text in a fresh game and looks at what is printed. Record and ReplayOutput each build a GameRun
 * from a header, so both runs begin with the same window size, seed and date. The tests then alter
 * one thing, such as the ball's strength, the seed or the date, and expect the printed difference
 * to name the state it touched. Lines that can't be parsed must throw a PlayFile::Error instead.
 */
#include "engine/audio/AudioEngine.h"
#include "engine/base/Random.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"
#include "engine/scripts/Recorder.h"
#include "engine/scripts/Replay.h"
#include "engine/scripts/StateReport.h"
#include "tests/engine/data/TestFolder.h"

#include <gmock/gmock.h>

namespace Engine {

using testing::HasSubstr;

// Jumps at a random speed on a key, a touch, a stick or a certain text, and reports the number of jumps and
// the date. The text contains a quote and a backslash, because a recording must escape them.
class Ball : public ComponentOf<Ball> {
public:
    float Strength = 5;

    void OnCreated() override {
        // The lambda captures `this`, so its registration is tied to the lifetime of the
        // component.
        GetWorld()
            .System<StateReport>()
            .Add([this] { return "jumps " + std::to_string(_jumps) + " " + DateTime::Now().ToText(); })
            .AddTo(UntilDestroyed);
    }
    void OnFixedStep() override {
        const InputState& input = GetWorld().System<InputState>();
        bool shouldJump =
            input.WentDown(Key::Space) || !input.Touches().empty() || input.TypedText() == "\"hop\\";
        for (const Gamepad& pad : input.Gamepads()) shouldJump |= pad.LeftStick().Y > 0.5f;
        if (!shouldJump) return;
        ++_jumps;
        // This needs a Rigidbody on the same object. The sideways speed comes from the gameplay
        // random numbers, so another seed moves the ball elsewhere, while the number of jumps
        // depends on input alone.
        Object().Get<Rigidbody>()->SetVelocity({Random::Gameplay().Value(), Strength});
    }

private:
    int _jumps = 0;
};

// A small game on its own simulated device.
struct GameRun {
    explicit GameRun(const PlayFile::Header& header)
        : Screen(Window::Kind::None, {.Size = header.Size}), Game(header.Start) {
        SceneObject& ball = Game.GetWorld().Scene().AddChild("Ball");
        ball.Add<CircleCollider>();
        ball.Add<Rigidbody>();
        ball.Add<Ball>();
    }
    Window Screen;
    AudioEngine Audio{AudioEngine::Kind::None};
    SimulatedDevice Device{""};
    Loop Game;
    // Members are constructed in the order of their declaration, so the runner must stay below the
    // four objects it is given.
    FrameRunner Runner{Screen, Audio, Device, Game};
};

static std::string Record(const PlayFile::Header& header, const std::string& path) {
    GameRun run(header);
    InputState& input = run.Game.GetWorld().System<InputState>();
    Random random(3);
    {
        // The recorder lives in a block of its own, so that it is destroyed before the file is
        // read below.
        Recorder recorder(path, header.Start, run.Runner, run.Screen, run.Game);
        input.StartTextInput({});
        int pad = input.AddGamepad("Pad \"1\"", "00");
        for (int i = 0; i < 1000; ++i) {
            if (i % 40 == 0) input.SetKey(Key::Space, i % 80 == 0);
            if (i % 90 == 0) input.PressFinger(7, {i * 0.1f, 3});
            if (i % 90 == 2) input.LiftFinger(7);
            // Frames 0, 70 and 140 set the axis to 0, 1/3 and 2/3, and frame 210 starts again at
            // 0.
            if (i % 70 == 0) input.SetGamepadAxis(pad, GamepadAxis::LeftY, (i % 3) / 3.0f);
            if (i % 110 == 0) input.TypeText("\"hop\\");
            if (i == 500) run.Screen.SetSize({300, 200});
            // Frames of 2 to 62 ms.
            run.Runner.RunFrame(static_cast<double>(2000 + random.Next() % 60000) / 1e6);
        }
    }
    return *SafeFile::Read(path);
}

// Returns what the replay prints, which is nothing if it went as expected. A strength other than
// the recorded 5 makes the ball fly differently under the same input.
static std::string ReplayOutput(std::string_view text, float strength) {
    GameRun run(PlayFile::TakeHeader(text));
    run.Game.GetWorld().Scene().GetBelow<Ball>()->Strength = strength;
    run.Game.GetWorld().System<InputState>().StartTextInput({});
    testing::internal::CaptureStdout();
    bool isAsExpected = Replay(run.Runner, run.Screen, run.Game).Play(text);
    std::string output = testing::internal::GetCapturedStdout();
    EXPECT_EQ(isAsExpected, output.empty());
    return output;
}

TEST(RecordingTest, AReplayEndsAsRecordedOrPrintsTheDifference) {
    TestFolder folder;
    PlayFile::Header header{.Size = {640, 360}};
    header.Start.Seed = 77;
    header.Start.Date = DateTime::FromCalendar(2031, 2, 3, 4, 5, 6, DateKind::Utc);
    std::string text = Record(header, folder / "ball.play");
    EXPECT_EQ(ReplayOutput(text, 5), "");
    // The first state is recorded after a second.
    EXPECT_THAT(ReplayOutput(text, 5.001f),
                testing::MatchesRegex("after 1.0. s: Ball place was .*, is .*\n"));

    std::string changed = text;
    // Both strings have seven characters, so the rest of the recording keeps its place.
    changed.replace(text.find("seed 77"), 7, "seed 78");
    EXPECT_THAT(ReplayOutput(changed, 5), HasSubstr("Ball place was "));
    changed = text;
    changed.replace(text.find("2031"), 4, "2032");
    EXPECT_THAT(ReplayOutput(changed, 5), HasSubstr("jumps was "));
}

TEST(RecordingTest, ARecordingWithExpectationsMustMeetOnlyThose) {
    TestFolder folder;
    PlayFile::Header header{.Size = {640, 360}};
    std::string text = Record(header, folder / "ball.play");
    // The marker is 10 characters long. Behind it stands the last recorded report, and its number
    // ends at the space before the date.
    std::size_t start = text.rfind("+ jumps = ") + 10;
    std::string jumps = text.substr(start, text.find(' ', start) - start);
    EXPECT_EQ(ReplayOutput(text + "ask expect jumps " + jumps + "\n", 5.001f), "");
    // A failed expectation is printed first, followed by the difference in the ball's place that a
    // met expectation leaves unmentioned.
    EXPECT_THAT(ReplayOutput(text + "ask expect jumps 7\n", 5.001f),
                testing::MatchesRegex("Expected \"jumps 7\".\nafter 1.0. s: Ball place was .*, is .*\n"));
}

TEST(RecordingTest, RejectsLinesThatMakeNoSense) {
    for (std::string line :
         {"frame soon", "jump", "input Key Spacebar 1", "input Type \"open", "input Dance"}) {
        EXPECT_THROW(ReplayOutput(PlayFile::HeaderText({.Size = {64, 36}}) + line + "\n", 5), PlayFile::Error)
            << line;
        // The exception leaves ReplayOutput while stdout is still captured. The capture must end
        // here, since GoogleTest allows only one at a time.
        testing::internal::GetCapturedStdout();
    }
    std::string_view newerHeader = "play 2\n";
    EXPECT_THROW(PlayFile::TakeHeader(newerHeader), PlayFile::Error);
}

}  // namespace Engine
