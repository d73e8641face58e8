/*
 * Advances the game's time and wakes what waits for it. In each frame, the loop calls
 * `BeginFrame`, then `TryBeginStep` until it returns false, then `ResumeDueWaits`. `_now` points
 * to the time of the step or of the frame, so the same `Now` suits code in both.
 */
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

// A refused second object never gets here, because its constructor threw, so the first one stays
// current.
Clocks::~Clocks() { currentClocks = nullptr; }

Clocks& Clocks::Current() {
    if (!currentClocks) throw std::logic_error("there is no frame loop to wait for");
    return *currentClocks;
}

Clocks* Clocks::TryCurrent() { return currentClocks; }

void Clocks::BeginFrame(double realSeconds, double maxGameSeconds) {
    Log::BeginFrame(++_frame);
    // The limit applies before the scale: 0.5 seconds, limited to 0.1 and scaled by 2, add 0.2 of
    // game time but 0.5 of real time.
    double gameSeconds = std::min(realSeconds, maxGameSeconds) * _timeScale;
    _frameTime = {_frameTime.Game + gameSeconds, _frameTime.Real + realSeconds,
                  static_cast<float>(gameSeconds), static_cast<float>(realSeconds)};
}

bool Clocks::TryBeginStep(float seconds) {
    double next = _stepTime.Game + seconds;
    bool fits = next <= _frameTime.Game;
    // Real time stands still between the steps of a frame, so the first step gets the whole real
    // delta and later ones get 0.
    if (fits)
        _stepTime = {next, _frameTime.Real, seconds, static_cast<float>(_frameTime.Real - _stepTime.Real)};
    _now = fits ? &_stepTime : &_frameTime;
    return fits;
}

void Clocks::ResumeDueWaits() {
    _waiters.ResumeAll();
    for (TimeKind kind : {TimeKind::Frames, TimeKind::Game, TimeKind::Real}) Timers(kind).Run(Now(kind));
}

Task<> DelayFrames(int count) { co_await Delay(count, TimeKind::Frames); }

}  // namespace Engine
