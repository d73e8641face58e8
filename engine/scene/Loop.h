#pragma once

#include "engine/flow/Clocks.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Workers.h"
#include "engine/scene/Beginning.h"
#include "engine/scene/World.h"

namespace Engine {

// Moves the game on, frame by frame. Whoever calls `Step` decides how fast time goes: the clock on the wall,
// or a test as fast as it can.
//
// A frame, in order. Times and presses are those since the last frame; within a fixed step, since the last
// one.
//
//   Where                    What it is for
//   `Input`                  the user interface: what is touched, what has the focus
//   `PreFrame`               reading the devices for the game
//   `Tick`                   what a container ticks: turning that into what the player wants
//   as many fixed steps as fit in the frame's game time, each:
//     `StepInput`            input counts from the last step on
//     `PreFixedStep`         taking over what physics has done
//     `OnFixedStep`          whatever moves by physics; before the first one, `OnStarted`
//     `FixedStep`            rules that look at many objects
//     `Solve`                physics moves, then tells of contacts
//   `Between`                bodies stand where they are between two fixed steps; input is the frame's again
//   `OnFrame`                what only the eye or ear notices; before the first one, `OnStarted`
//   `Frame`                  the same for many objects; then tasks whose wait is over go on
//   `OnLateFrame`            what follows others: cameras, shadows
//   `LateFrame`              the same for many objects; then what was destroyed ends
//   `BeforeDraw`             the last moment to move a camera or arrange a canvas
//   `Draw`                   the picture, and nothing else: left out where nobody looks
//   `AfterDraw`              bodies stand where the last fixed step has left them
//   `EndOfFrame`
class Loop {
public:
    static constexpr float FixedStepSeconds = 0.02f;
    // A longer frame lets game time fall behind rather than run into the next long frame.
    static constexpr double LongestGameFrameSeconds = 0.25;

    explicit Loop(const Beginning& beginning = {});
    ~Loop();

    void Step(double realSeconds);
    // Whether frames are drawn at all. `DrawAgain` draws the last one, also if it was not.
    void SetDrawn(bool isDrawn) { _isDrawn = isDrawn; }
    bool IsDrawn() const { return _isDrawn; }
    void DrawAgain();

    // Moves the calendar on, and nothing else. False if it is the one on the wall.
    bool SkipCalendar(double seconds);

    Clocks& Time() { return _clocks; }
    World& GetWorld() { return _world; }

    Subject<> Input;
    Subject<> PreFrame;
    Subject<> Tick;
    Subject<> StepInput;
    Subject<> PreFixedStep;
    Subject<> FixedStep;
    Subject<> Solve;
    Subject<> Between;
    Subject<> Frame;
    Subject<> LateFrame;
    Subject<> BeforeDraw;
    Subject<> Draw;
    Subject<> AfterDraw;
    Subject<> EndOfFrame;

    // How far the present frame is between the last fixed step and the next, 0 to 1.
    float BetweenSteps() const { return static_cast<float>(_clocks.SecondsSinceStep() / FixedStepSeconds); }

private:
    Clocks _clocks;
    Workers _workers;
    bool _isDrawn = true;
    double _skippedSeconds = 0;
    Subscription _calendar;
    World _world;
};

}  // namespace Engine
