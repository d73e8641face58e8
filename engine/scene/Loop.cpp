#include "engine/scene/Loop.h"

namespace Engine {

Loop::Loop(Workers::Mode mode) : _workers(mode), _world(*this) {}

Loop::~Loop() = default;

void Loop::Step(double realSeconds) {
    _clocks.BeginFrame(realSeconds, LongestGameFrameSeconds);
    _workers.DeliverDone();
    Input.NextToAll({}, "input");

    _untaken += _clocks.Delta();
    while (_untaken >= FixedStepSeconds) {
        _untaken -= FixedStepSeconds;
        _world.RunBeat(Beat::FixedStep);
        FixedStep.NextToAll({}, "fixed step");
        Solve.NextToAll({}, "physics");
    }

    Between.NextToAll({}, "between steps");
    _world.RunBeat(Beat::Frame);
    Frame.NextToAll({}, "frame");
    _clocks.ResumeDue();
    _world.RunBeat(Beat::LateFrame);
    LateFrame.NextToAll({}, "late frame");
    _world.Sweep();
    Draw.NextToAll({}, "drawing");
    EndOfFrame.NextToAll({}, "end of frame");
}

}  // namespace Engine
