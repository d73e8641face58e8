#pragma once

#include "engine/flow/Clocks.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Workers.h"
#include "engine/scene/World.h"

namespace Engine {

// Moves the game on, frame by frame. Whoever calls `Step` decides how fast time goes: the clock on the wall,
// or a test as fast as it can.
//
// A frame, in order:
//   results from other threads; `Input`
//   as many fixed steps as fit in its game time, each:
//     components' OnStarted and OnFixedStep, `FixedStep`, `Solve` (physics moves, then tells of contacts)
//   `Between` (bodies stand where they are between two fixed steps)
//   components' OnStarted and OnFrame, `Frame`, tasks whose wait is over
//   components' OnLateFrame, `LateFrame`
//   what was destroyed ends
//   `Draw`, `EndOfFrame`
class Loop {
public:
    static constexpr float FixedStepSeconds = 0.02f;
    // A longer frame lets game time fall behind rather than run into the next long frame.
    static constexpr double LongestGameFrameSeconds = 0.25;

    explicit Loop(Workers::Mode mode = Workers::Mode::Threads);
    ~Loop();

    void Step(double realSeconds);

    Clocks& Time() { return _clocks; }
    World& GetWorld() { return _world; }

    Subject<> Input;
    Subject<> FixedStep;
    Subject<> Solve;
    Subject<> Between;
    Subject<> Frame;
    Subject<> LateFrame;
    Subject<> Draw;
    Subject<> EndOfFrame;

    // How far the present frame is between the last fixed step and the next, 0 to 1.
    float BetweenSteps() const { return static_cast<float>(_untaken / FixedStepSeconds); }

private:
    Clocks _clocks;
    Workers _workers;
    World _world;
    double _untaken = 0;
};

}  // namespace Engine
