#include "engine/flow/Clocks.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {

namespace {

Clocks* currentClocks = nullptr;

}  // namespace

Clocks::Clocks() {
    if (currentClocks) throw std::logic_error("a second set of clocks");
    currentClocks = this;
    Log::BeginFrame(0);
}

Clocks::~Clocks() { currentClocks = nullptr; }

Clocks& Clocks::Current() {
    if (!currentClocks) throw std::logic_error("there is no frame loop to wait for");
    return *currentClocks;
}

Clocks* Clocks::TryCurrent() { return currentClocks; }

void Clocks::BeginFrame(double realSeconds, double maxGameSeconds) {
    Log::BeginFrame(++_frame);
    double gameSeconds = std::min(realSeconds, maxGameSeconds) * _timeScale;
    _inFrame = {_inFrame.Game + gameSeconds, _inFrame.Real + realSeconds, static_cast<float>(gameSeconds),
                static_cast<float>(realSeconds)};
}

bool Clocks::BeginStep(float seconds) {
    double next = _inStep.Game + seconds;
    bool fits = next <= _inFrame.Game;
    if (fits) _inStep = {next, _inFrame.Real, seconds, static_cast<float>(_inFrame.Real - _inStep.Real)};
    _now = fits ? &_inStep : &_inFrame;
    return fits;
}

void Clocks::ResumeDue() {
    _nextFrame.ResumeAll();
    for (TimeKind kind : {TimeKind::Frames, TimeKind::Game, TimeKind::Real}) Timers(kind).Run(Now(kind));
}

Task<> Frames(int count) { co_await Delay(count, TimeKind::Frames); }

}  // namespace Engine
