#pragma once

#include "engine/flow/Task.h"
#include "engine/flow/TimerQueue.h"
#include "engine/flow/WaitList.h"

#include <cmath>
#include <cstdint>

namespace Engine {

// The kinds of time that a wait can be measured in. Game time follows the time scale and stops during a
// pause; real time goes on. Both are in seconds and stay constant within a frame or a fixed step. `Frames`
// counts frames: a wait of 1 ends in the next frame.
enum class TimeKind { Game, Real, Frames };

// The time of the running game, advanced only by the frame loop. There is only one `Clocks` at a time;
// everything that waits reaches it through `Current`.
class Clocks {
public:
    Clocks();
    ~Clocks();
    Clocks(const Clocks&) = delete;
    Clocks& operator=(const Clocks&) = delete;
    static Clocks& Current();
    // Returns null if no game is running.
    static Clocks* TryCurrent();

    // Seconds or frames since the start.
    double Now(TimeKind kind = TimeKind::Game) const {
        return kind == TimeKind::Game   ? _now->Game
               : kind == TimeKind::Real ? _now->Real
                                        : static_cast<double>(_frame);
    }
    // Seconds since the previous frame or, within a fixed step, since the previous step. 1 for `Frames`.
    float Delta(TimeKind kind = TimeKind::Game) const {
        return kind == TimeKind::Game ? _now->GameDelta : kind == TimeKind::Real ? _now->RealDelta : 1;
    }
    // Frames since the start.
    std::uint64_t Frame() const { return _frame; }

    float TimeScale() const { return _timeScale; }
    // 0 stops game time; negative values count as 0.
    void SetTimeScale(float scale) { _timeScale = scale > 0 ? scale : 0; }

    // Called by the frame loop. `realSeconds` have passed since the previous frame. At most `maxGameSeconds`
    // of them count as game time, multiplied by the time scale.
    void BeginFrame(double realSeconds, double maxGameSeconds = HUGE_VAL);
    // Switches to the time of the next fixed step. Returns false if no more steps fit into this frame, and
    // then switches back to the frame's time.
    bool TryBeginStep(float seconds);
    // Seconds of game time from the last fixed step to the current frame.
    double SecondsSinceStep() const { return _frameTime.Game - _stepTime.Game; }
    // Resumes the waits that are due. Called by the frame loop once per frame, after the fixed steps.
    void ResumeDueWaits();

    // Where `Delay` and `Yield` wait.
    TimerQueue& Timers(TimeKind kind) { return _timers[static_cast<int>(kind)]; }
    WaitList& Waiters() { return _waiters; }

private:
    struct Moment {
        double Game = 0;
        double Real = 0;
        float GameDelta = 0;
        float RealDelta = 0;
    };

    Moment _frameTime;
    Moment _stepTime;
    const Moment* _now = &_frameTime;
    float _timeScale = 1;
    std::uint64_t _frame = 0;
    TimerQueue _timers[3];
    WaitList _waiters;
};

// `co_await Yield()`: continues in the next `Clocks::ResumeDueWaits`, which may still be in this frame.
struct Yield {
    WaitNode Node;
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> waiter) {
        Node.Waiter = waiter;
        Clocks::Current().Waiters().Add(Node);
    }
    void await_resume() const {}
};

// Waits this many seconds or frames: `co_await Delay(0.5f)`, `co_await Delay(0.5f, TimeKind::Real)`. A time
// of 0 doesn't wait at all.
class Delay : private TimerNode {
public:
    explicit Delay(double time, TimeKind kind = TimeKind::Game) : _time(time), _kind(kind) {}
    bool await_ready() const { return _time <= 0; }
    void await_suspend(std::coroutine_handle<> waiter) {
        _waiter = waiter;
        Clocks& clocks = Clocks::Current();
        clocks.Timers(_kind).Add(*this, clocks.Now(_kind) + _time);
    }
    void await_resume() const {}

private:
    void OnDue() override { _waiter.resume(); }

    double _time;
    TimeKind _kind;
    std::coroutine_handle<> _waiter;
};

// Waits for this many frames. `DelayFrames(1)` always ends in the next frame, unlike `Yield`.
Task<> DelayFrames(int count);

}  // namespace Engine
