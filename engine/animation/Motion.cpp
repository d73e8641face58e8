#include "engine/animation/Motion.h"

#include "engine/base/Log.h"
#include "engine/scene/Ref.h"

#include <algorithm>
#include <limits>

namespace Engine {

namespace {

// All motions that play by themselves, not in a sequence. `CutAll` searches this list.
std::vector<Motion*>& Playing() {
    static auto* list = new std::vector<Motion*>;
    return *list;
}

template <class F>
void Guarded(F&& call) {
    try {
        call();
    } catch (...) {
        Log::Exception("tween", std::current_exception());
    }
}

}  // namespace

void Motion::Play() {
    Clocks& clocks = Clocks::Current();
    _lastUpdate = clocks.Now(_clock);
    clocks.Timers(_clock).Add(*this, _lastUpdate);
    if (_isPlaying) return;
    _isPlaying = true;
    _index = static_cast<std::uint32_t>(Playing().size());
    Playing().push_back(this);
}

void Motion::StopPlaying() {
    Cancel();
    if (!_isPlaying) return;
    _isPlaying = false;
    Playing()[_index] = Playing().back();
    Playing()[_index]->_index = _index;
    Playing().pop_back();
}

void Motion::SetClock(TimeKind clock) {
    _isClockFixed = true;
    _clock = clock;
    if (_isPlaying) Play();
}

void Motion::PreferRealTime() {
    if (_isClockFixed || _clock == TimeKind::Real) return;
    SetClock(TimeKind::Real);
    _isClockFixed = false;
}

double Motion::Length() const {
    // Rounds that take no time are over at once, however many.
    if (_roundSeconds <= 0) return _delaySeconds;
    return _rounds < 0 ? std::numeric_limits<double>::infinity() : _delaySeconds + _roundSeconds * _rounds;
}

double Motion::Progress(int round, double fraction) const {
    if (_loop == LoopKind::Yoyo && round % 2 == 1) fraction = 1 - fraction;
    return _ease == Ease::Linear ? fraction : Eased(_ease, static_cast<float>(fraction), _overshoot);
}

void Motion::GoTo(double time, bool runsCallbacks) {
    if (IsCut() || (_target && !Referable::Find(_target))) return;
    double length = Length();
    _time = std::clamp(time, 0.0, length);
    double played = _time - _delaySeconds;
    if (played < 0) {
        if (!_hasBegun) return;
        played = 0;
    }
    if (!_hasBegun) {
        _hasBegun = true;
        Begin();
    }
    int round = 0;
    double fraction = 1;
    if (_time == length) {
        round = std::max(0, _rounds - 1);
    } else {
        round = static_cast<int>(played / _roundSeconds);
        fraction = std::min(1.0, played / _roundSeconds - round);
    }
    Show(round, fraction, runsCallbacks);
    if (_onStep && !IsCut()) _onStep();
    bool wasAtEnd = std::exchange(_isAtEnd, _time == length);
    // Motions that play by themselves call `_onEnd` in `Finish` instead, once they have ended.
    if (_isAtEnd && !wasAtEnd && runsCallbacks && !_isPlaying && _onEnd && !IsCut()) _onEnd();
}

void Motion::Rewind() {
    if (IsCut() || !_hasBegun || (_target && !Referable::Find(_target))) return;
    _time = 0;
    _isAtEnd = false;
    Show(0, 0, false);
}

void Motion::Complete() {
    if (IsCut()) return;
    Held<Motion> alive(this);
    // An endless motion ends with its current round.
    if (std::isinf(Length())) {
        _rounds = std::max(1, static_cast<int>(std::ceil((_time - _delaySeconds) / _roundSeconds)));
    }
    Guarded([&] { GoTo(Length(), false); });
    Finish();
}

void Motion::OnDue() {
    Held<Motion> alive(this);
    if (_target && !Referable::Find(_target)) return Cut();
    Clocks& clocks = Clocks::Current();
    double now = clocks.Now(_clock);
    double passed = now - std::exchange(_lastUpdate, now);
    Guarded([&] { GoTo(_time + passed, true); });
    if (IsCut()) return;
    if (_time >= Length()) return Finish();
    clocks.Timers(_clock).Add(*this, now);
}

void Motion::Finish() {
    if (IsCut()) return;
    _isFinished = true;
    Cut();
    if (_onEnd) Guarded(_onEnd);
    _waiters.ResumeAll();
}

void Motion::OnCut() {
    StopPlaying();
    // Coroutines that wait for a stopped motion resume only later, in `Clocks::ResumeDue`. The code that
    // stops the motion may be about to destroy them as well.
    Clocks* clocks = Clocks::TryCurrent();
    if (!_isFinished && clocks) _waiters.MoveTo(clocks->Waiters());
    _self = nullptr;
}

void Motion::CutAll(std::uint64_t target) {
    // Cutting one motion may destroy others and so change the list: collect them first.
    std::vector<Held<Motion>> found;
    for (Motion* motion : Playing()) {
        if (motion->_target == target) found.emplace_back(motion);
    }
    for (const auto& motion : found) motion->Cut();
}

}  // namespace Engine
