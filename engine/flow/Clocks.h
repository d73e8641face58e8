#pragma once

#include "engine/flow/Task.h"
#include "engine/flow/TimerQueue.h"
#include "engine/flow/WaitList.h"

#include <cmath>
#include <cstdint>

namespace Engine {

// Which time a wait counts in. Game time follows the time scale and stands still in a pause; real time
// goes on. Both are in seconds and stay constant within a frame or a fixed step. The third counts frames: 1
// is the next one.
enum class TimeKind { Game, Real, Frames };

// The time of the running game, moved on by the frame loop and by nothing else. One at a time exists;
// everything that waits reaches it through `Clocks::Current`.
class Clocks {
public:
    Clocks();
    ~Clocks();
    Clocks(const Clocks&) = delete;
    Clocks& operator=(const Clocks&) = delete;
    static Clocks& Current();
    // Null where no game runs.
    static Clocks* TryCurrent();

    // Seconds or frames since the start.
    double Now(TimeKind kind = TimeKind::Game) const {
        return kind == TimeKind::Game   ? _now->Game
               : kind == TimeKind::Real ? _now->Real
                                        : static_cast<double>(_frame);
    }
    // Seconds since the last frame; within a fixed step, since the last one.
    float Delta(TimeKind kind = TimeKind::Game) const {
        return kind == TimeKind::Game ? _now->GameDelta : kind == TimeKind::Real ? _now->RealDelta : 1;
    }
    // Frames since the start.
    std::uint64_t Frame() const { return _frame; }

    float TimeScale() const { return _timeScale; }
    // 0 stops game time; negative counts as 0.
    void SetTimeScale(float scale) { _timeScale = scale > 0 ? scale : 0; }

    // The loop's part: starts a frame, then, in its place within the frame, lets go on what is due. Game time
    // moves by `longestGameSeconds` at most.
    void BeginFrame(double realSeconds, double longestGameSeconds = HUGE_VAL);
    // Time is that of the next fixed step from now on. False if none fits in this frame any more: then time
    // is the frame's again.
    bool BeginStep(float seconds);
    // What the frame is ahead of the last fixed step.
    double SecondsSinceStep() const { return _inFrame.Game - _inStep.Game; }
    void ResumeDue();

    TimerQueue& Timers(TimeKind kind) { return _timers[static_cast<int>(kind)]; }
    WaitList& NextFrame() { return _nextFrame; }

private:
    struct Moment {
        double Game = 0;
        double Real = 0;
        float GameDelta = 0;
        float RealDelta = 0;
    };

    Moment _inFrame;
    Moment _inStep;
    const Moment* _now = &_inFrame;
    float _timeScale = 1;
    std::uint64_t _frame = 0;
    TimerQueue _timers[3];
    WaitList _nextFrame;
};

// `co_await NextFrame()`: goes on in the next frame.
struct NextFrame {
    WaitNode Node;
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> waiting) {
        Node.Waiting = waiting;
        Clocks::Current().NextFrame().Add(Node);
    }
    void await_resume() const {}
};

// `co_await Delay(0.5f)`, `co_await Delay(0.5f, TimeKind::Real)`. No time, no wait.
class Delay : private TimerNode {
public:
    explicit Delay(double time, TimeKind kind = TimeKind::Game) : _time(time), _kind(kind) {}
    bool await_ready() const { return _time <= 0; }
    void await_suspend(std::coroutine_handle<> waiting) {
        _waiting = waiting;
        Clocks& clocks = Clocks::Current();
        clocks.Timers(_kind).Add(*this, clocks.Now(_kind) + _time);
    }
    void await_resume() const {}

private:
    void Due() override { _waiting.resume(); }

    double _time;
    TimeKind _kind;
    std::coroutine_handle<> _waiting;
};

// Goes on after a number of frames.
Task<> Frames(int count);

}  // namespace Engine
