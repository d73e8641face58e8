#include "engine/scene/Loop.h"

namespace Engine {

Loop::Loop(Workers::Mode mode) : _workers(mode), _world(*this) {}

Loop::~Loop() = default;

void Loop::Step(double realSeconds) {
    _clocks.BeginFrame(realSeconds, LongestGameFrameSeconds);
    _workers.DeliverDone();
    Input.Next();

    _untaken += _clocks.Delta();
    while (_untaken >= FixedStepSeconds) {
        _untaken -= FixedStepSeconds;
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
