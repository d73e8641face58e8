/*
 * Carries out the steps of a script by sending input to the game and running frames. `Execute`
 * picks the action, and most actions change the input and then call `RunFrame`, so that the game
 * reacts before the next step. `_fingers` holds the fingers that are down, and `RunFrame` moves
 * them along their way, so several can move at once while other steps run. Places in scripts are
 * in 1280 x 720 from the upper left corner and are converted to window pixels just before they are
 * sent. A step that fails prints its line and ends the script.
 */
#include "engine/scripts/Robot.h"

#include "engine/base/Log.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"
#include "engine/scripts/Fumbler.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "engine/scripts/TextCheck.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiSystem.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <optional>
#include <sstream>

namespace Engine {

namespace {

constexpr double FrameSeconds = 1 / FrameRunner::FramesPerSecond;
constexpr Vector2 ScriptSize{1280, 720};

// Reads the keys or buttons that a step presses together.
template <NamedEnum E>
std::vector<E> ReadNames(const RobotStep& step, const char* complaint) {
    // Names are separated by spaces and their case doesn't matter. An unknown one throws.
    std::vector<E> values;
    std::istringstream names(step.Text);
    for (std::string name; names >> name;) {
        std::optional<E> value = ParseEnumIgnoringCase<E>(name);
        if (!value) {
            throw RobotScriptError("line " + std::to_string(step.Line) + ": " + complaint + "\"" + name +
                                   "\"");
        }
        values.push_back(*value);
    }
    return values;
}

// Whether the path leads to this object. A path may leave out objects in between: "Settings/CloseButton".
bool MatchesPath(const SceneObject& object, std::string_view path) {
    const SceneObject* current = &object;
    // Goes from the last name to the first while climbing from the object to its parents. The last
    // name has to be the object's own. For the names before it, parents that don't match are
    // passed over: in Settings/Panel/CloseButton, "Settings/CloseButton" skips the panel.
    for (bool isFirst = true; !path.empty(); isFirst = false) {
        std::size_t slash = path.rfind('/');
        std::string_view name = path.substr(slash == path.npos ? 0 : slash + 1);
        while (current && !isFirst && current->Name() != name) current = current->Parent();
        if (!current || current->Name() != name) return false;
        path = slash == path.npos ? std::string_view() : path.substr(0, slash);
        // Climbs on, so that one object can't stand for two names of the path.
        current = current->Parent();
    }
    return true;
}

// Returns the first focusable button with this name or path, from the topmost canvas that has one. Returns
// null if there is none.
const Selectable* FindButton(World& world, std::string_view name) {
    const std::vector<Canvas*>& canvases = world.System<UiSystem>().Canvases();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        const Selectable* found = nullptr;
        (*canvas)->Object().ForEachBelow<Selectable>(false, [&](const Selectable& button) {
            // A button below a nested canvas is left to that canvas. Once one is found, later ones
            // are passed over.
            if (!found && button.GetCanvas() == *canvas && button.CanBeFocused() &&
                MatchesPath(button.Object(), name))
                found = &button;
        });
        if (found) return found;
    }
    return nullptr;
}

bool IsTextShown(World& world, std::string_view name, std::string_view text) {
    for (const Canvas* canvas : world.System<UiSystem>().Canvases()) {
        bool isFound = false;
        canvas->Object().ForEachBelow<UiLabel>(false, [&](const UiLabel& label) {
            // The text has to be equal as a whole, and any one of several labels with this path
            // may show it.
            isFound |= label.Text() == text && MatchesPath(label.Object(), name);
        });
        if (isFound && canvas->IsActive()) return true;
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
      _clipSheet(loop.GetWorld()) {
    World& world = loop.GetWorld();
    _readsRequest = world.System<ScriptRequests>().Add("reads", [&world](std::string_view what) {
        // "reads Title Game over" asks whether the label "Title" shows "Game over". The first
        // space ends the name, so the text may contain spaces but the name can't. Without a space
        // the answer is no.
        std::size_t space = what.find(' ');
        return space != what.npos && IsTextShown(world, what.substr(0, space), what.substr(space + 1));
    });
}

Robot::~Robot() = default;

bool Robot::Play(const std::vector<RobotStep>& steps) {
    for (const RobotStep& step : steps) {
        if (!Execute(step)) return false;
    }
    // Text faults don't stop the script, so that one run finds as many as it can, but they make it
    // fail in the end.
    return _textFaults.empty();
}

bool Robot::Execute(const RobotStep& step) {
    using Kind = RobotStep::Kind;
    auto& requests = _loop.GetWorld().System<ScriptRequests>();
    switch (step.Action) {
        case Kind::Wait:
            Wait(step.Seconds);
            break;
        case Kind::Until:
            return WaitUntil(step.Text, step.Seconds, step.Line);
        case Kind::Expect:
            // `ReportFailure` returns false, so the step fails after printing.
            return requests.Ask("expect " + step.Text) ||
                   ReportFailure(step.Line, "it should be \"" + step.Text + "\"");
        case Kind::Tap:
            return Tap(step);
        case Kind::Drag:
            Drag(step);
            break;
        case Kind::Finger:
            // A finger that is already down begins to slide, and the script goes on at once. The
            // following steps' frames move it.
            if (_fingers.contains(step.Finger))
                StartDrag(step.Finger, step.To, step.Seconds);
            else
                PressFinger(step.Finger, step.To);
            break;
        case Kind::Lift:
            LiftFinger(step.Finger);
            break;
        case Kind::Key:
            return PressKeys(step);
        case Kind::Pad:
            return PressGamepadButtons(step);
        case Kind::Stick:
            MoveStick(step);
            break;
        case Kind::Wheel:
            TurnWheel(step);
            break;
        case Kind::Type:
            return Type(step);
        case Kind::Size:
            _window.SetSize({static_cast<int>(step.To.X), static_cast<int>(step.To.Y)});
            break;
        case Kind::Texts:
            CheckTexts(step);
            break;
        case Kind::Shot:
            TakePicture(step.Text);
            break;
        case Kind::State:
            std::printf("%s", _loop.GetWorld().System<StateReport>().Text().c_str());
            break;
        case Kind::Ask:
            return requests.Ask(step.Text) ||
                   ReportFailure(step.Line, "the game can't \"" + step.Text + "\"");
        case Kind::Fumble:
            Fumble(step);
            break;
    }
    return true;
}

void Robot::RunFrame() {
    for (auto& [id, finger] : _fingers) {
        // A finger that has arrived rests and sends no more moves.
        if (finger.PassedFrames == finger.Frames) continue;
        // Counts first, so the finger moves in the first frame already and is exactly at its end
        // in the last: over 4 frames it is at 0.25, 0.5, 0.75 and 1.
        float progress = static_cast<float>(++finger.PassedFrames) / static_cast<float>(finger.Frames);
        _input.MoveFinger(id, ToWindowPixel(Lerp(finger.From, finger.To, progress)));
    }
    // Runs after the moves, so that this frame sees them.
    _runner.RunFrame(FrameSeconds);
}

void Robot::Wait(double seconds) {
    // Rounded up: a time of 2.5 frames waits for 3, and zero seconds for none.
    auto frames = static_cast<long>(std::ceil(seconds / FrameSeconds));
    for (long i = 0; i < frames && !_runner.HasQuit(); ++i) RunFrame();
}

bool Robot::WaitUntil(const std::string& words, double seconds, int line) {
    const StateReport& state = _loop.GetWorld().System<StateReport>();
    for (double waited = 0; waited <= seconds; waited += FrameSeconds) {
        // Checked before running a frame, so words that hold already cost no time.
        if (state.Has(words)) return true;
        if (_runner.HasQuit()) break;
        RunFrame();
    }
    return ReportFailure(line, "never came to \"" + words + "\"");
}

// Returns false so that a failing step can return the call itself.
bool Robot::ReportFailure(int line, const std::string& what) const {
    std::printf("line %d: %s. The state:\n%s", line, what.c_str(),
                _loop.GetWorld().System<StateReport>().Text().c_str());
    return false;
}

// Window pixels count y from the bottom. In a window of 1920 x 1080, the point (640, 180) becomes
// the pixel (960, 810).
Vector2 Robot::ToWindowPixel(Vector2 point) const {
    Vector2 size(_window.Size().Value());
    return {point.X / ScriptSize.X * size.X, (1 - point.Y / ScriptSize.Y) * size.Y};
}

// The reverse of `ToWindowPixel`, for places that come from the game's objects.
Vector2 Robot::ToScriptPoint(Vector2 pixel) const {
    Vector2 size(_window.Size().Value());
    return {pixel.X / size.X * ScriptSize.X, (1 - pixel.Y / size.Y) * ScriptSize.Y};
}

bool Robot::Tap(const RobotStep& step) {
    // With a text, the place is the centre of the button as it is now. Without one, the step's own
    // points are used.
    RobotStep tap = step;
    if (!step.Text.empty()) {
        const Selectable* button = FindButton(_loop.GetWorld(), step.Text);
        if (!button) {
            std::printf("line %d: there is no %s to tap\n", step.Line, step.Text.c_str());
            return false;
        }
        tap.From = tap.To = ToScriptPoint(button->GetCanvas()->View().WorldToScreen(button->Area().Center()));
    }
    Drag(tap);
    return true;
}

void Robot::Drag(const RobotStep& step) {
    PressFinger(step.Finger, step.From);
    StartDrag(step.Finger, step.To, step.Seconds);
    // `Wait` rounds the frames up while `StartDrag` rounds to the nearest, so with a time above
    // zero the finger arrives before it is lifted, unless the game quits.
    Wait(step.Seconds);
    LiftFinger(step.Finger);
}

void Robot::PressFinger(int finger, Vector2 point) {
    // Starts and ends at the same point. `StartDrag` later takes this end as the start of its way.
    _fingers[finger] = {point, point};
    _input.PressFinger(finger, ToWindowPixel(point));
    RunFrame();
}

void Robot::StartDrag(int finger, Vector2 point, double seconds) {
    Vector2 from = _fingers[finger].To;
    // At least one frame, since `RunFrame` divides by this number. A time of 2.4 frames gives 2,
    // and 0.2 gives 1.
    _fingers[finger] = {from, point, std::max(1L, std::lround(seconds / FrameSeconds))};
}

void Robot::LiftFinger(int finger) {
    // Removed before the frame runs, or `RunFrame` could still move a finger that is up.
    _fingers.erase(finger);
    _input.LiftFinger(finger);
    RunFrame();
}

bool Robot::PressKeys(const RobotStep& step) {
    // Read before anything is pressed, so a wrong name throws without leaving keys down.
    std::vector<Key> keys = ReadNames<Key>(step, "there is no key ");
    return Press(step, [&](bool isDown) {
        for (Key key : keys) _input.SetKey(key, isDown);
    });
}

bool Robot::PressGamepadButtons(const RobotStep& step) {
    std::vector<GamepadButton> buttons = ReadNames<GamepadButton>(step, "no gamepad has ");
    int gamepad = GetOrAddGamepad();
    return Press(step, [&](bool isDown) {
        for (GamepadButton button : buttons) _input.SetGamepadButton(gamepad, button, isDown);
    });
}

template <class F>
bool Robot::Press(const RobotStep& step, F set) {
    // `Down` leaves the keys pressed for later steps, `Up` just releases them, and `DownAndUp`
    // does both. If the step awaits words, its seconds are the longest time to wait for them,
    // otherwise the time for which a `DownAndUp` is held.
    bool isDone = true;
    if (step.PressMode != RobotStep::Press::Up) set(true);
    if (!step.AwaitedWords.empty())
        isDone = WaitUntil(step.AwaitedWords, step.Seconds, step.Line);
    else if (step.PressMode == RobotStep::Press::DownAndUp)
        Wait(step.Seconds);
    // Releases even if the awaited words never came, so that no key stays down by accident.
    if (step.PressMode != RobotStep::Press::Down) set(false);
    RunFrame();
    return isDone;
}

void Robot::Fumble(const RobotStep& step) {
    Fumbler fumbler(_loop.GetWorld(), _window, step.Seed);
    // Each step is made up after the one before has run, because `Fumbler` aims at targets that
    // exist at that moment. The results are ignored, as random steps have no aim to miss.
    for (int i = 0; i < step.Count && !_runner.HasQuit(); ++i) Execute(fumbler.Next());
}

int Robot::GetOrAddGamepad() {
    // Zero means that there is none yet. The frame lets the game notice the new gamepad before its
    // first input, and later steps use the same one.
    if (!_gamepad) {
        _gamepad = _input.AddGamepad("Robot's gamepad", "00000000000000000000000000000000");
        RunFrame();
    }
    return _gamepad;
}

void Robot::MoveStick(const RobotStep& step) {
    // Any text but "left" means the right stick.
    bool isLeft = step.Text == "left";
    int gamepad = GetOrAddGamepad();
    _input.SetGamepadAxis(gamepad, isLeft ? GamepadAxis::LeftX : GamepadAxis::RightX, step.To.X);
    _input.SetGamepadAxis(gamepad, isLeft ? GamepadAxis::LeftY : GamepadAxis::RightY, step.To.Y);
    RunFrame();
}

void Robot::TurnWheel(const RobotStep& step) {
    // The mouse goes there first, so that the wheel turns over that point.
    _input.MoveMouse(ToWindowPixel(step.From));
    _input.TurnWheel(step.To);
    RunFrame();
}

bool Robot::Type(const RobotStep& step) {
    // Without this check, text typed too early would go nowhere and the script would fail later,
    // far from the cause.
    if (!_input.IsTextInputActive()) {
        std::printf("line %d: the game isn't asking for text\n", step.Line);
        return false;
    }
    _input.TypeText(step.Text);
    RunFrame();
    return true;
}

void Robot::CheckTexts(const RobotStep& step) {
    // A usual 16:9 screen, a wide one of 20:9 and a narrower one of 4:3.
    constexpr Vector2Int Tv{1280, 720}, Phone{2400, 1080}, Tablet{1024, 768};
    Vector2Int size = _window.Size().Value();
    for (Vector2Int screen : {Tv, Phone, Tablet}) {
        _window.SetSize(screen);
        // Lets the game lay itself out for the new size before its texts are checked.
        RunFrame();
        for (const std::string& fault : FindTextFaults(_loop.GetWorld())) {
            // Each fault is only reported once.
            if (!_textFaults.insert(fault).second) continue;
            std::printf("line %d, on %d x %d: %s\n", step.Line, screen.X, screen.Y, fault.c_str());
        }
    }
    // Later steps go on in the size that the window had before.
    _window.SetSize(size);
    RunFrame();
}

void Robot::TakePicture(const std::string& name) {
    // Without a real window the step just logs a warning and still succeeds, so the same script
    // also runs where no pictures are wanted.
    if (_window.GetKind() == Window::Kind::None) {
        Log::Warning("picture not taken: " + name + "; say where with --pictures");
    } else {
        _runner.TakeScreenshot().SavePng(_pictureFolder + "/" + name + ".png");
    }
}

}  // namespace Engine
