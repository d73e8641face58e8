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

}  // namespace

Robot::Robot(FrameRunner& runner, Window& window, Loop& loop, std::string pictureFolder)
    : _runner(runner),
      _window(window),
      _loop(loop),
      _input(loop.GetWorld().System<InputState>()),
      _pictureFolder(std::move(pictureFolder)),
      _clips(loop.GetWorld()) {}

Robot::~Robot() = default;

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
        case Kind::Key:
            HoldKeys(step);
            break;
        case Kind::Pad:
            HoldButtons(step);
            break;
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

void Robot::Wait(double seconds) {
    auto frames = static_cast<long>(std::ceil(seconds / FrameSeconds));
    for (long i = 0; i < frames && !_runner.IsOver(); ++i) _runner.Frame(FrameSeconds);
}

std::string Robot::State() const { return _loop.GetWorld().System<StateReport>().Text(); }

bool Robot::Until(const RobotStep& step) {
    // Texts have no line ends, so one that is found lies within a line.
    for (double waited = 0; waited <= step.Seconds; waited += FrameSeconds) {
        if (State().find(step.Text) != std::string::npos) return true;
        if (_runner.IsOver()) break;
        _runner.Frame(FrameSeconds);
    }
    std::printf("line %d: never came to \"%s\". The state:\n%s", step.Line, step.Text.c_str(),
                State().c_str());
    return false;
}

Vector2 Robot::ToWindow(Vector2 point) const {
    Vector2 size(_window.Size().Value());
    return {point.X / ScriptSize.X * size.X, (1 - point.Y / ScriptSize.Y) * size.Y};
}

void Robot::Drag(const RobotStep& step) {
    constexpr std::int64_t FingerId = 1;
    auto frames = std::max(1L, std::lround(step.Seconds / FrameSeconds));
    _input.PressFinger(FingerId, ToWindow(step.From));
    for (long i = 1; i <= frames; ++i) {
        Wait(FrameSeconds);
        float part = static_cast<float>(i) / static_cast<float>(frames);
        _input.MoveFinger(FingerId, ToWindow(Lerp(step.From, step.To, part)));
    }
    Wait(FrameSeconds);
    _input.LiftFinger(FingerId);
    Wait(FrameSeconds);
}

void Robot::HoldKeys(const RobotStep& step) {
    std::vector<Key> keys = ReadNames<Key>(step, "there is no key ");
    for (Key key : keys) _input.SetKey(key, true);
    Wait(step.Seconds);
    for (Key key : keys) _input.SetKey(key, false);
    Wait(FrameSeconds);
}

void Robot::HoldButtons(const RobotStep& step) {
    std::vector<GamepadButton> buttons = ReadNames<GamepadButton>(step, "no gamepad has ");
    if (!_gamepad) {
        _gamepad = _input.AddGamepad("Robot's gamepad", "00000000000000000000000000000000");
        Wait(FrameSeconds);
    }
    for (GamepadButton button : buttons) _input.SetGamepadButton(_gamepad, button, true);
    Wait(step.Seconds);
    for (GamepadButton button : buttons) _input.SetGamepadButton(_gamepad, button, false);
    Wait(FrameSeconds);
}

void Robot::TakePicture(const std::string& name) {
    std::string path = _pictureFolder + "/" + name + ".png";
    if (_window.GetKind() == Window::Kind::None) {
        Log::Warning("no picture " + name + ": say where with --pictures");
    } else {
        _window.Read().SavePng(path);
    }
}

}  // namespace Engine
