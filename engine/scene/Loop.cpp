#include "engine/scene/Loop.h"

#include "engine/base/Random.h"
#include "engine/scene/ScriptRequests.h"

#include <cstdlib>
#include <memory>

namespace Engine {

Loop::Loop(const Beginning& beginning) : _workers(beginning.Mode), _world(*this) {
    Random::Shared().SetSeed(beginning.Seed);
    Random::Visual().SetSeed(beginning.Seed);
    if (!_workers.IsRepeatable()) return;
    // For scripts: "later 3600" is an hour later on the calendar. Nothing else moves on by that.
    auto skipped = std::make_shared<double>(0);
    DateTime::SetClock([this, date = beginning.Date, skipped] {
        return date + TimeSpan::Seconds(_clocks.Now(TimeKind::Real) + *skipped);
    });
    _world.System<ScriptRequests>()
        .Add("later",
             [skipped](std::string_view seconds) {
                 *skipped += std::atof(std::string(seconds).c_str());
                 return true;
             })
        .Detach();
    _calendar = Subscription::Of([] { DateTime::SetClock({}); });
}

Loop::~Loop() = default;

void Loop::Step(double realSeconds) {
    _clocks.BeginFrame(realSeconds, LongestGameFrameSeconds);
    _workers.DeliverDone();
    Input.Next();
    PreFrame.Next();
    Tick.Next();

    while (_clocks.BeginStep(FixedStepSeconds)) {
        StepInput.Next();
        PreFixedStep.Next();
        _world.RunBeat(Beat::FixedStep);
        FixedStep.Next();
        Solve.Next();
    }

    Between.Next();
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
    Between.Next();
    Draw.Next();
    AfterDraw.Next();
}

}  // namespace Engine
