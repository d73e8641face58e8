#pragma once

#include "engine/scripts/ClipSheet.h"
#include "engine/scripts/RobotScript.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace Engine {

class FrameRunner;
class InputState;
class Loop;
class Window;

// Plays a script on the running game, as fast as the machine can. All frames count as equally long, so that
// the same script always ends in the same state.
class Robot {
public:
    Robot(FrameRunner& runner, Window& window, Loop& loop, std::string pictureFolder);
    ~Robot();

    // Stops and returns false if an `until` times out, an `expect` fails, or the game can't do what it is
    // asked. Also returns false, but only at the end, if there were texts that players couldn't read. Throws
    // a `RobotScriptError` for an unknown key or button.
    bool Play(const std::vector<RobotStep>& steps);

private:
    // A finger on the screen. It moves from one point to another, both in script coordinates: 1280 x 720,
    // from the upper left corner. This takes `Frames` frames, of which `PassedFrames` are over.
    struct Finger {
        Vector2 From;
        Vector2 To;
        long Frames = 0;
        long PassedFrames = 0;
    };

    // Returns false if the step fails, as do all functions below that return a bool.
    bool Execute(const RobotStep& step);
    void RunFrame();
    void Wait(double seconds);
    bool WaitUntil(const std::string& words, double seconds, int line);
    // Prints what went wrong and the current state. Always returns false.
    bool ReportFailure(int line, const std::string& what) const;
    bool Tap(const RobotStep& step);
    void Drag(const RobotStep& step);
    void PressFinger(int finger, Vector2 point);
    void StartDrag(int finger, Vector2 point, double seconds);
    void LiftFinger(int finger);
    bool PressKeys(const RobotStep& step);
    bool PressGamepadButtons(const RobotStep& step);
    // `set(true)` presses the step's keys or buttons, `set(false)` releases them.
    template <class F>
    bool Press(const RobotStep& step, F set);
    void MoveStick(const RobotStep& step);
    void TurnWheel(const RobotStep& step);
    bool Type(const RobotStep& step);
    void Fumble(const RobotStep& step);
    void CheckTexts(const RobotStep& step);
    void TakePicture(const std::string& name);
    int GetOrAddGamepad();
    // From script coordinates to the window's pixels, and back.
    Vector2 ToWindowPixel(Vector2 point) const;
    Vector2 ToScriptPoint(Vector2 pixel) const;

    FrameRunner& _runner;
    Window& _window;
    Loop& _loop;
    InputState& _input;
    std::string _pictureFolder;
    std::map<int, Finger> _fingers;
    int _gamepad = 0;
    std::set<std::string> _textFaults;
    ClipSheet _clipSheet;
    // Answers "ask reads Gold/Text 40": succeeds if the label "Gold/Text" shows "40".
    Subscription _readsRequest;
};

}  // namespace Engine
