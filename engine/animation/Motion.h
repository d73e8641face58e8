#pragma once

#include "engine/animation/Ease.h"
#include "engine/flow/Clocks.h"

#include <functional>
#include <vector>

namespace Engine {

class Referable;

// What a repeated tween does at the end of a round: jumps back, plays the next round backwards, or
// continues from the value it has reached. For a sequence, `Incremental` is the same as `Restart`.
enum class LoopKind { Restart, Yoyo, Incremental };

// The workings of a `Tween`: its time, its rounds and its end. Game code uses `Tween`.
class Motion : public Link, private TimerNode {
public:
    ~Motion() override { DisconnectFromClock(); }

    // Plays by itself, driven by the clock. Parts of a sequence are driven by the sequence instead.
    void Play();
    // Called by a sequence that drives the motion from now on, and when the motion ends.
    void DisconnectFromClock();
    void SetClock(TimeKind clock);
    // Makes real time the default. `SetClock` overrides it, whether called before or after this.
    void PreferRealTime();
    TimeKind Clock() const { return _clock; }
    // Makes the motion keep itself alive until it ends.
    void HoldSelf() { _self = Held<Motion>(this); }

    // Moves to `time` seconds from the start, delay included. If `runsCallbacks` is false, this is a jump: it
    // calls `OnStep`, but skips all other callbacks.
    void GoTo(double time, bool runsCallbacks);
    // Restores the values from which the motion started. Does nothing if it hasn't started.
    void Rewind();
    // Jumps to the end and calls `OnEnd`.
    void Complete();
    // Seconds of the delay and all rounds; infinite if it is endless.
    double Length() const;
    double RoundLength() const { return _roundSeconds; }
    WaitList& Waiters() { return _waiters; }

    // Stops all motions with this target, except parts of sequences.
    static void CutAllWithTarget(std::uint64_t targetId);

protected:
    explicit Motion(double roundSeconds) : _roundSeconds(roundSeconds) {}

    // Called once, at the end of the delay.
    virtual void Begin() = 0;
    // Shows the values after `fraction` of the round, from 0 to 1.
    virtual void Show(int round, double fraction, bool runsCallbacks) = 0;
    // Returns the eased progress after `fraction` of the round; every second round of a yoyo goes backwards.
    double Progress(int round, double fraction) const;

    double _roundSeconds;

private:
    friend class Tween;
    void OnDue() override;
    void OnCut() override;
    void Finish();

    std::function<void()> _onStep;
    std::function<void()> _onEnd;
    WaitList _waiters;
    Held<Motion> _self;
    std::uint64_t _targetId = 0;
    double _delaySeconds = 0;
    double _time = 0;
    double _lastUpdateTime = 0;
    int _roundCount = 1;
    float _overshoot = DefaultOvershoot;
    std::uint32_t _index = 0;
    TimeKind _clock = TimeKind::Game;
    bool _isClockChosen = false;
    bool _hasBegun = false;
    bool _isAtEnd = false;
    bool _isDrivenByClock = false;
    bool _isFinished = false;

protected:
    Ease _ease = Ease::OutQuad;
    LoopKind _loopKind = LoopKind::Restart;
};

}  // namespace Engine
