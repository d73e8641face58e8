#include "engine/animation/Motion.h"

#include "engine/base/Log.h"
#include "engine/scene/Ref.h"

#include <algorithm>
#include <limits>

namespace Engine {

namespace {

// All motions that play by themselves, not in a sequence. `CutAllWithTarget` searches this list.
std::vector<Motion*>& PlayingMotions() {
    static auto* list = new std::vector<Motion*>;
    return *list;
}

template <class F>
void RunAndLogErrors(F&& call) {
    try {
        call();
    } catch (...) {
        Log::Exception("tween", std::current_exception());
    }
}

}  // namespace

void Motion::Play() {
    Clocks& clocks = Clocks::Current();
    _lastUpdateTime = clocks.Now(_clock);
    clocks.Timers(_clock).Add(*this, _lastUpdateTime);
    if (_isDrivenByClock) return;
    _isDrivenByClock = true;
    _index = static_cast<std::uint32_t>(PlayingMotions().size());
    PlayingMotions().push_back(this);
}

void Motion::DisconnectFromClock() {
    Cancel();
    if (!_isDrivenByClock) return;
    _isDrivenByClock = false;
    PlayingMotions()[_index] = PlayingMotions().back();
    PlayingMotions()[_index]->_index = _index;
    PlayingMotions().pop_back();
}

void Motion::SetClock(TimeKind clock) {
    _isClockChosen = true;
    _clock = clock;
    if (_isDrivenByClock) Play();
}

void Motion::PreferRealTime() {
    if (_isClockChosen || _clock == TimeKind::Real) return;
    SetClock(TimeKind::Real);
    _isClockChosen = false;
}

double Motion::Length() const {
    // Rounds that take no time are over at once, however many.
    if (_roundSeconds <= 0) return _delaySeconds;
    return _roundCount < 0 ? std::numeric_limits<double>::infinity()
                           : _delaySeconds + _roundSeconds * _roundCount;
}

double Motion::Progress(int round, double fraction) const {
    if (_loopKind == LoopKind::Yoyo && round % 2 == 1) fraction = 1 - fraction;
    return _ease == Ease::Linear ? fraction : EasedProgress(_ease, static_cast<float>(fraction), _overshoot);
}

void Motion::GoTo(double time, bool runsCallbacks) {
    if (IsCut() || (_targetId && !Referable::Find(_targetId))) return;
    double length = Length();
    _time = std::clamp(time, 0.0, length);
    double playedSeconds = _time - _delaySeconds;
    if (playedSeconds < 0) {
        if (!_hasBegun) return;
        playedSeconds = 0;
    }
    if (!_hasBegun) {
        _hasBegun = true;
        Begin();
    }
    int round = 0;
    double fraction = 1;
    if (_time == length) {
        round = std::max(0, _roundCount - 1);
    } else {
        round = static_cast<int>(playedSeconds / _roundSeconds);
        fraction = std::min(1.0, playedSeconds / _roundSeconds - round);
    }
    Show(round, fraction, runsCallbacks);
    if (_onStep && !IsCut()) _onStep();
    bool wasAtEnd = std::exchange(_isAtEnd, _time == length);
    // Motions that play by themselves call `_onEnd` in `Finish` instead, once they have ended.
    if (_isAtEnd && !wasAtEnd && runsCallbacks && !_isDrivenByClock && _onEnd && !IsCut()) _onEnd();
}

void Motion::Rewind() {
    if (IsCut() || !_hasBegun || (_targetId && !Referable::Find(_targetId))) return;
    _time = 0;
    _isAtEnd = false;
    Show(0, 0, false);
}

void Motion::Complete() {
    if (IsCut()) return;
    Held<Motion> keepAlive(this);
    // An endless motion ends with its current round.
    if (std::isinf(Length())) {
        _roundCount = std::max(1, static_cast<int>(std::ceil((_time - _delaySeconds) / _roundSeconds)));
    }
    RunAndLogErrors([&] { GoTo(Length(), false); });
    Finish();
}

void Motion::OnDue() {
    Held<Motion> keepAlive(this);
    if (_targetId && !Referable::Find(_targetId)) return Cut();
    Clocks& clocks = Clocks::Current();
    double now = clocks.Now(_clock);
    double passedSeconds = now - std::exchange(_lastUpdateTime, now);
    RunAndLogErrors([&] { GoTo(_time + passedSeconds, true); });
    if (IsCut()) return;
    if (_time >= Length()) return Finish();
    clocks.Timers(_clock).Add(*this, now);
}

void Motion::Finish() {
    if (IsCut()) return;
    _isFinished = true;
    Cut();
    if (_onEnd) RunAndLogErrors(_onEnd);
    _waiters.ResumeAll();
}

void Motion::OnCut() {
    DisconnectFromClock();
    // Coroutines that wait for a stopped motion resume only later, in `Clocks::ResumeDueWaits`. The code that
    // stops the motion may be about to destroy them as well.
    Clocks* clocks = Clocks::TryCurrent();
    if (!_isFinished && clocks) _waiters.MoveTo(clocks->Waiters());
    _self = nullptr;
}

void Motion::CutAllWithTarget(std::uint64_t targetId) {
    // Cutting one motion may destroy others and so change the list: collect them first.
    std::vector<Held<Motion>> motions;
    for (Motion* motion : PlayingMotions()) {
        if (motion->_targetId == targetId) motions.emplace_back(motion);
    }
    for (const auto& motion : motions) motion->Cut();
}

}  // namespace Engine
