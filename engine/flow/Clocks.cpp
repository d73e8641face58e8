#include "engine/flow/Clocks.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {

namespace {

Clocks* current = nullptr;

}  // namespace

Clocks::Clocks() {
    if (current) throw std::logic_error("a second set of clocks");
    current = this;
    Log::BeginFrame(0);
}

Clocks::~Clocks() { current = nullptr; }

Clocks& Clocks::Current() {
    if (!current) throw std::logic_error("no frame loop is there to wait for");
    return *current;
}

Clocks* Clocks::TryCurrent() { return current; }

void Clocks::BeginFrame(double realSeconds, double longestGameSeconds) {
    Log::BeginFrame(++_frame);
    _realDelta = static_cast<float>(realSeconds);
    _real += realSeconds;
    double gameSeconds = std::min(realSeconds, longestGameSeconds) * _timeScale;
    _gameDelta = static_cast<float>(gameSeconds);
    _game += gameSeconds;
}

void Clocks::ResumeDue() {
    _nextFrame.ResumeAll();
    for (TimeKind kind : {TimeKind::Frames, TimeKind::Game, TimeKind::Real}) Timers(kind).Run(Now(kind));
}

Task<> Frames(int count) { co_await Delay(count, TimeKind::Frames); }

}  // namespace Engine
