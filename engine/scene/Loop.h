#pragma once

#include "engine/flow/Clocks.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Workers.h"
#include "engine/scene/RunStart.h"
#include "engine/scene/World.h"

namespace Engine {

// Runs the game frame by frame. The caller of `Step` decides how fast time goes: in real time, or as fast as
// possible in a test.
//
// A frame runs in the order below. `Time().Delta()` is the time since the previous frame or, in a fixed step,
// since the previous step. Input queries such as `WentDown` cover the same time. A component's `OnStarted`
// runs once, right before its first `OnFixedStep` or `OnFrame`.
//
//   Event or hook            What happens
//   `Input`                  the user interface: touches, and which element has the focus
//   `PreFrame`               reading the devices for the game
//   `Tick`                   objects with a `Tick` method, bound in a container: turning input into actions
//   as many fixed steps as fit in the frame's game time, each:
//     `SwitchInputToStep`    the input now reports changes since the last step
//     `PreFixedStep`         reading what physics did in the last step
//     `OnFixedStep`          controlling what physics moves
//     `FixedStep`            rules that look at many objects
//     `SimulatePhysics`      physics moves, then reports contacts
//   `PlaceForDrawing`        objects move to where they are drawn, between two fixed steps;
//                            the input reports changes since the last frame again
//   `OnFrame`                visuals and sound
//   `Frame`                  the same for many objects; then tasks whose wait is over continue
//   `OnLateFrame`            things that follow others: cameras, shadows
//   `LateFrame`              the same for many objects; then `SceneObject::Destroy` takes effect
//   `BeforeDraw`             the last moment to move a camera or arrange a canvas
//   `Draw`                   drawing, and nothing else: skipped while `DrawsFrames` is false
//   `AfterDraw`              objects are back where the last fixed step left them
//   `EndOfFrame`             delivering queued events
class Loop {
public:
    static constexpr float FixedStepSeconds = 0.02f;
    // A longer frame only counts as this much game time. If all of it counted, the frame would need so many
    // fixed steps that the next one would be long as well.
    static constexpr double MaxGameSecondsPerFrame = 0.25;

    explicit Loop(const RunStart& start = {});
    ~Loop();

    void Step(double realSeconds);
    void SetDrawsFrames(bool drawsFrames) { _drawsFrames = drawsFrames; }
    bool DrawsFrames() const { return _drawsFrames; }
    // Draws the last frame, even if it wasn't drawn before.
    void DrawLastFrame();

    // Advances the date, but no other time. Fails and returns false if the run isn't repeatable: such runs
    // use the device's date.
    bool TryAdvanceDate(double seconds);

    Clocks& Time() { return _clocks; }
    World& GetWorld() { return _world; }

    Subject<> Input;
    Subject<> PreFrame;
    Subject<> Tick;
    Subject<> SwitchInputToStep;
    Subject<> PreFixedStep;
    Subject<> FixedStep;
    Subject<> SimulatePhysics;
    Subject<> PlaceForDrawing;
    Subject<> Frame;
    Subject<> LateFrame;
    Subject<> BeforeDraw;
    Subject<> Draw;
    Subject<> AfterDraw;
    Subject<> EndOfFrame;

    // How far the current frame is between the last fixed step and the next, from 0 to 1.
    float StepFraction() const { return static_cast<float>(_clocks.SecondsSinceStep() / FixedStepSeconds); }

private:
    Clocks _clocks;
    Workers _workers;
    bool _drawsFrames = true;
    double _dateOffsetSeconds = 0;
    Subscription _dateOverride;
    World _world;
};

}  // namespace Engine
