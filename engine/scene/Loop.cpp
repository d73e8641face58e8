/*
 * Drives a world frame by frame: `Step` advances the clocks, then alternates events with component
 * phases.
 */
#include "engine/scene/Loop.h"

#include "engine/base/Random.h"

namespace Engine {

Loop::Loop(const RunStart& start) : _workers(start.Mode), _world(*this) {
    Random::Gameplay().SetSeed(start.Seed);
    Random::Visual().SetSeed(start.Seed);
    if (!_workers.IsRepeatable()) return;
    DateTime::SetClock([this, date = start.Date] {
        return date + TimeSpan::Seconds(_clocks.Now(TimeKind::Real) + _dateOffsetSeconds);
    });
    // Members end in reverse order, so the world goes first, then this override, and last the
    // `_clocks` that the date reads.
    _dateOverride = Subscription::OnEnd([] { DateTime::SetClock({}); });
}

Loop::~Loop() = default;

bool Loop::TryAdvanceDate(double seconds) {
    if (_workers.IsRepeatable()) _dateOffsetSeconds += seconds;
    return _workers.IsRepeatable();
}

void Loop::Step(double realSeconds) {
    // A frame of 0.3 s counts as 0.25 s of game time: 12 or 13 fixed steps, depending on the time
    // left over.
    _clocks.BeginFrame(realSeconds, MaxGameSecondsPerFrame);
    _workers.DeliverResults();
    Input.Next();
    PreFrame.Next();
    Tick.Next();

    while (_clocks.TryBeginStep(FixedStepSeconds)) {
        SwitchInputToStep.Next();
        PreFixedStep.Next();
        _world.RunPhase(UpdatePhase::FixedStep);
        FixedStep.Next();
        SimulatePhysics.Next();
    }

    PlaceForDrawing.Next();
    _world.RunPhase(UpdatePhase::Frame);
    Frame.Next();
    _clocks.ResumeDueWaits();
    _world.RunPhase(UpdatePhase::LateFrame);
    LateFrame.Next();
    // Waits until the update phases are over, but comes before drawing, so destroyed objects
    // aren't drawn.
    _world.DestroyPendingObjects();
    BeforeDraw.Next();
    if (_drawsFrames) Draw.Next();
    AfterDraw.Next();
    EndOfFrame.Next();
}

void Loop::DrawLastFrame() {
    PlaceForDrawing.Next();
    Draw.Next();
    AfterDraw.Next();
}

}  // namespace Engine
