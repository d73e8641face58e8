/*
 * Plays the steps of a script against the running game by feeding it input and advancing it in
 * frames of fixed length. `Play` hands each step to `Do`, which picks the handler, and the first
 * step that fails ends the play. Whatever takes time goes through `Frame`, which moves the fingers
 * that are under way and then runs one frame. Handlers therefore set the input first and run a
 * frame afterwards. Finger positions stay in script coordinates between steps and are converted
 * only when they are passed to the input.
 */
#include "engine/run/Robot.h"

#include "engine/base/Log.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"
#include "engine/scene/ScriptRequests.h"
#include "engine/scene/StateReport.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <optional>
#include <sstream>

namespace Engine {

namespace {

constexpr double FrameSeconds = 1 / FrameRunner::FramesPerSecond;
constexpr Vector2 ScriptSize{1280, 720};

// Several names stand for several at once.
template <NamedEnum E>
std::vector<E> ReadNames(const RobotStep& step, const char* complaint) {
    std::vector<E> found;
    std::istringstream names(step.Text);
    // The first unknown name throws. Callers read all names before they touch the input, so a
    // misspelled one leaves nothing half pressed.
    for (std::string name; names >> name;) {
        std::optional<E> one = ParseEnumAnyCase<E>(name);
        if (!one) {
            throw RobotScriptError("line " + std::to_string(step.Line) + ": " + complaint + "\"" + name +
                                   "\"");
        }
        found.push_back(*one);
    }
    return found;
}

// Whole words: "turns 1" is not in "turns 10".
bool HasWords(const std::string& state, const std::string& words) {
    auto isBorder = [&](std::size_t at) {
        return at >= state.size() || state[at] == ' ' || state[at] == '\n';
    };
    // A match inside a longer word doesn't end the search. In "turns 10 turns 1", the words "turns
    // 1" are first found at the start and rejected because a 0 follows. The search goes on one
    // character later and accepts the second place.
    for (std::size_t at = state.find(words); at != state.npos; at = state.find(words, at + 1)) {
        if ((at == 0 || isBorder(at - 1)) && isBorder(at + words.size())) return true;
    }
    return false;
}

}  // namespace

Robot::Robot(FrameRunner& runner, Window& window, Loop& loop, std::string pictureFolder)
    : _runner(runner),
      _window(window),
      _loop(loop),
      _input(loop.GetWorld().System<InputState>()),
      _pictureFolder(std::move(pictureFolder)),
      _clips(loop.GetWorld()) {}

Robot::~Robot() = default;

// False means that the game couldn't do a step, and the steps after it are not played. A
// `RobotScriptError` for an unknown key or button isn't caught here, so it reaches the caller.
bool Robot::Play(const std::vector<RobotStep>& steps) {
    for (const RobotStep& step : steps) {
        if (!Do(step)) return false;
    }
    return true;
}

bool Robot::Do(const RobotStep& step) {
    using Kind = RobotStep::Kind;
    switch (step.What) {
        case Kind::Wait:
            Wait(step.Seconds);
            break;
        case Kind::Until:
            return Until(step);
        case Kind::Tap:
        case Kind::Drag:
            Drag(step);
            break;
        case Kind::Finger:
            // A finger that is already down only gets a new goal here, and no frame is run: it
            // moves during the frames of the steps that follow. This lets several fingers move at
            // once.
            if (_fingers.contains(step.Finger))
                Send(step.Finger, step.To, step.Seconds);
            else
                Put(step.Finger, step.To);
            break;
        case Kind::Lift:
            Lift(step.Finger);
            break;
        case Kind::Key:
            PressKeys(step);
            break;
        case Kind::Pad:
            PressButtons(step);
            break;
        case Kind::Stick:
            MoveStick(step);
            break;
        case Kind::Wheel:
            TurnWheel(step);
            break;
        case Kind::Type:
            return Type(step);
        case Kind::Shot:
            TakePicture(step.Text);
            break;
        case Kind::State:
            std::printf("%s", State().c_str());
            break;
        case Kind::Ask:
            if (!_loop.GetWorld().System<ScriptRequests>().Ask(step.Text)) {
                std::printf("line %d: the game can't \"%s\"\n", step.Line, step.Text.c_str());
                return false;
            }
            break;
    }
    return true;
}

void Robot::Frame() {
    for (auto& [id, finger] : _fingers) {
        if (finger.Passed == finger.Frames) continue;
        // Counting up before dividing makes the last part exactly 1, so the finger ends on its
        // goal. With 4 frames, the parts are 0.25, 0.5, 0.75 and 1.
        float part = static_cast<float>(++finger.Passed) / static_cast<float>(finger.Frames);
        _input.MoveFinger(id, ToWindow(Lerp(finger.From, finger.To, part)));
    }
    _runner.Frame(FrameSeconds);
}

void Robot::Wait(double seconds) {
    // Rounded up, so any positive time lasts at least one frame: 0.02 s is 1.2 frames and becomes
    // 2. A time of 0 runs none.
    auto frames = static_cast<long>(std::ceil(seconds / FrameSeconds));
    for (long i = 0; i < frames && !_runner.IsOver(); ++i) Frame();
}

std::string Robot::State() const { return _loop.GetWorld().System<StateReport>().Text(); }

bool Robot::Until(const RobotStep& step) {
    // The state is checked before each frame, so a text that is already there costs no time, and a
    // limit of 0 still checks once. The limit counts game time in frames, not real time.
    for (double waited = 0; waited <= step.Seconds; waited += FrameSeconds) {
        if (HasWords(State(), step.Text)) return true;
        if (_runner.IsOver()) break;
        Frame();
    }
    std::printf("line %d: never came to \"%s\". The state:\n%s", step.Line, step.Text.c_str(),
                State().c_str());
    return false;
}

Vector2 Robot::ToWindow(Vector2 point) const {
    Vector2 size(_window.Size().Value());
    // Script points count Y downwards from the top, while the input gets Y counted upwards, hence
    // the flip. In a window of 1920 x 1080, the point (320, 180) becomes (480, 810).
    return {point.X / ScriptSize.X * size.X, (1 - point.Y / ScriptSize.Y) * size.Y};
}

// Also plays a tap, whose two points are equal. `Send` only sets the goal, and `Wait` runs the
// frames that carry the finger there. `Send` rounds to the nearest frame and `Wait` rounds up, so
// with a positive time the finger arrives before it is lifted.
void Robot::Drag(const RobotStep& step) {
    Put(step.Finger, step.From);
    Send(step.Finger, step.To, step.Seconds);
    Wait(step.Seconds);
    Lift(step.Finger);
}

void Robot::Put(int finger, Vector2 place) {
    _fingers[finger] = {place, place};
    _input.PressFinger(finger, ToWindow(place));
    // The press gets a frame of its own, before the finger moves or is lifted.
    Frame();
}

void Robot::Send(int finger, Vector2 place, double seconds) {
    Vector2 from = _fingers[finger].To;
    // At least one frame, as `Frame` skips a finger whose passed frames equal its total. With 0
    // frames, it would never move.
    _fingers[finger] = {from, place, std::max(1L, std::lround(seconds / FrameSeconds))};
}

void Robot::Lift(int finger) {
    // Erased before the frame below, so that `Frame` doesn't move a finger that has been lifted.
    _fingers.erase(finger);
    _input.LiftFinger(finger);
    Frame();
}

void Robot::PressKeys(const RobotStep& step) {
    std::vector<Key> keys = ReadNames<Key>(step, "there is no key ");
    Press(step, [&](bool isDown) {
        for (Key key : keys) _input.SetKey(key, isDown);
    });
}

void Robot::PressButtons(const RobotStep& step) {
    // Read before `Gamepad()`, so that a wrong name throws before a gamepad is added.
    std::vector<GamepadButton> buttons = ReadNames<GamepadButton>(step, "no gamepad has ");
    int gamepad = Gamepad();
    Press(step, [&](bool isDown) {
        for (GamepadButton button : buttons) _input.SetGamepadButton(gamepad, button, isDown);
    });
}

template <class F>
void Robot::Press(const RobotStep& step, F set) {
    // A `Moment` passes through all three lines: down, wait, up. `Down` leaves the keys held for
    // the steps that follow, until an `Up` releases them. The frame at the end runs with the final
    // state before the next step begins.
    if (step.How != RobotStep::Press::Up) set(true);
    if (step.How == RobotStep::Press::Moment) Wait(step.Seconds);
    if (step.How != RobotStep::Press::Down) set(false);
    Frame();
}

int Robot::Gamepad() {
    // The gamepad is added on first use, so a script that needs none plays without one. Later
    // steps share it. The extra frame lets the game run once with the new gamepad before its first
    // input.
    if (!_gamepad) {
        _gamepad = _input.AddGamepad("Robot's gamepad", "00000000000000000000000000000000");
        Frame();
    }
    return _gamepad;
}

void Robot::MoveStick(const RobotStep& step) {
    // Any text other than "left" means the right stick. The stick keeps its position until another
    // step moves it, as nothing here returns it to the center.
    bool isLeft = step.Text == "left";
    int gamepad = Gamepad();
    _input.SetGamepadAxis(gamepad, isLeft ? GamepadAxis::LeftX : GamepadAxis::RightX, step.To.X);
    _input.SetGamepadAxis(gamepad, isLeft ? GamepadAxis::LeftY : GamepadAxis::RightY, step.To.Y);
    Frame();
}

void Robot::TurnWheel(const RobotStep& step) {
    // The mouse moves first, so that the wheel turns at the step's point.
    _input.MoveMouse(ToWindow(step.From));
    _input.TurnWheel(step.To);
    Frame();
}

bool Robot::Type(const RobotStep& step) {
    if (!_input.IsTextStarted()) {
        std::printf("line %d: the game asks for no text\n", step.Line);
        return false;
    }
    _input.Type(step.Text);
    Frame();
    return true;
}

void Robot::TakePicture(const std::string& name) {
    // With no window to take a picture from, the step only warns. It doesn't fail, so the rest of
    // the script still plays.
    if (_window.GetKind() == Window::Kind::None) {
        Log::Warning("no picture " + name + ": say where with --pictures");
    } else {
        _runner.Picture().SavePng(_pictureFolder + "/" + name + ".png");
    }
}

}  // namespace Engine
