#include "engine/scene/Loop.h"

#include "engine/base/Random.h"

namespace Engine {

Loop::Loop(const RunStart& start) : _workers(start.Mode), _world(*this) {
    Random::Shared().SetSeed(start.Seed);
    Random::Visual().SetSeed(start.Seed);
    if (!_workers.IsRepeatable()) return;
    DateTime::SetClock([this, date = start.Date] {
        return date + TimeSpan::Seconds(_clocks.Now(TimeKind::Real) + _skippedSeconds);
    });
    _clockOverride = Subscription::Of([] { DateTime::SetClock({}); });
}

Loop::~Loop() = default;

bool Loop::AdvanceDate(double seconds) {
    if (_workers.IsRepeatable()) _skippedSeconds += seconds;
    return _workers.IsRepeatable();
}

void Loop::Step(double realSeconds) {
    _clocks.BeginFrame(realSeconds, LongestGameFrameSeconds);
    _workers.DeliverDone();
    Input.Next();
    PreFrame.Next();
    Tick.Next();

    while (_clocks.TryBeginStep(FixedStepSeconds)) {
        StepInput.Next();
        PreFixedStep.Next();
        _world.RunBeat(Beat::FixedStep);
        FixedStep.Next();
        Solve.Next();
    }

    AfterFixedSteps.Next();
    _world.RunBeat(Beat::Frame);
    Frame.Next();
    _clocks.ResumeDue();
    _world.RunBeat(Beat::LateFrame);
    LateFrame.Next();
    _world.Sweep();
    BeforeDraw.Next();
    if (_isDrawn) Draw.Next();
    AfterDraw.Next();
    EndOfFrame.Next();
}

void Loop::DrawAgain() {
    AfterFixedSteps.Next();
    Draw.Next();
    AfterDraw.Next();
}

}  // namespace Engine
