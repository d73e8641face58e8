#include "engine/scene/Loop.h"

namespace Engine {

Loop::Loop(Workers::Mode mode) : _workers(mode), _world(*this) {}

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
    Draw.Next();
    EndOfFrame.Next();
}

}  // namespace Engine
