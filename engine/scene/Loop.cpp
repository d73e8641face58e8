#include "engine/scene/Loop.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace Engine {

namespace {

void Tell(Subject<>& stream, const char* name) {
    try {
        stream.Next();
    } catch (...) {
        Log::Exception(name, std::current_exception());
    }
}

}  // namespace

Loop::Loop(Workers::Mode mode) : _workers(mode), _world(*this) {}

Loop::~Loop() = default;

void Loop::Step(double realSeconds) {
    _clocks.BeginFrame(realSeconds, LongestGameFrameSeconds);
    _workers.DeliverDone();
    Tell(Input, "input");

    _untaken += _clocks.Delta();
    while (_untaken >= FixedStepSeconds) {
        _untaken -= FixedStepSeconds;
        _world.RunBeat(Beat::FixedStep);
        Tell(FixedStep, "fixed step");
        Tell(Solve, "physics");
    }

    Tell(Between, "between steps");
    _world.RunBeat(Beat::Frame);
    Tell(Frame, "frame");
    _clocks.ResumeDue();
    _world.RunBeat(Beat::LateFrame);
    Tell(LateFrame, "late frame");
    _world.Sweep();
    Tell(Draw, "drawing");
    Tell(EndOfFrame, "end of frame");
}

}  // namespace Engine
