#pragma once

#include "engine/animation/Motion.h"
#include "engine/base/Color.h"
#include "engine/base/Vector3.h"
#include "engine/flow/Disposables.h"
#include "engine/scene/Ref.h"

#include <concepts>

namespace Engine {

// A change that plays over time. It starts by itself; destroying the tween stops it where it is. By default,
// the change eases out, and runs in real time for objects on a canvas, in game time for all others.
//
//   _glow = FadeTo(*_light, 0.5f, 0.3f).Eased(Ease::InOutSine).Endless(LoopKind::Yoyo);
//   ScaleTo(object, 0, 0.3f).Eased(Ease::InBack).OnEnd([this] { Close(); }).AddTo(UntilDestroyed);
//   co_await MoveTo(object, {3, 4}, 0.5f);
class [[nodiscard]] Tween {
public:
    // A tween that is a component's field stops when the component is destroyed: see `RunningFields`.
    Tween() {
        RunningFields::Report(this, [](void* self) { static_cast<Tween*>(self)->Kill(); });
    }
    explicit Tween(Held<Motion> motion) : _motion(std::move(motion)) { _motion->Play(); }
    Tween(Tween&& other) noexcept = default;
    Tween& operator=(Tween&& other) noexcept {
        Tween old(std::move(*this));
        _motion = std::exchange(other._motion, nullptr);
        return *this;
    }
    ~Tween() { Kill(); }

    // --- How it plays. Call these right after creating the tween. On an empty tween they do nothing ---
    Tween&& Eased(Ease ease, float overshoot = DefaultOvershoot) {
        return Configure([&](Motion& motion) {
            motion._ease = ease;
            motion._overshoot = overshoot;
        });
    }
    Tween&& Delayed(double seconds) {
        return Configure([&](Motion& motion) { motion._delaySeconds = seconds; });
    }
    Tween&& Repeated(int rounds, LoopKind kind = LoopKind::Restart) {
        return Configure([&](Motion& motion) {
            motion._roundCount = rounds;
            motion._loopKind = kind;
        });
    }
    Tween&& Endless(LoopKind kind = LoopKind::Restart) { return Repeated(-1, kind); }
    // Keeps playing while the game is paused.
    Tween&& InRealTime() {
        return Configure([](Motion& motion) { motion.SetClock(TimeKind::Real); });
    }
    // Stands still while the game is paused.
    Tween&& InGameTime() {
        return Configure([](Motion& motion) { motion.SetClock(TimeKind::Game); });
    }
    // Ends with this object, and can be stopped by `KillTweens(object)`.
    Tween&& BoundTo(const Referable& target) {
        return Configure([&](Motion& motion) {
            motion._targetId = target.Id();
            if (target.TweensRunInPause()) motion.PreferRealTime();
        });
    }
    // Called after each frame's update, and after jumps.
    Tween&& OnStep(std::function<void()> call) {
        return Configure([&](Motion& motion) { motion._onStep = std::move(call); });
    }
    // Called when the tween has played to its end or was completed, not when it was stopped.
    Tween&& OnEnd(std::function<void()> call) {
        return Configure([&](Motion& motion) { motion._onEnd = std::move(call); });
    }

    // --- While it plays ---
    bool IsPlaying() const { return _motion && !_motion->IsCut(); }
    // Stops the tween where it is. Tasks that wait for it resume within a frame, but not at once.
    void Kill() {
        if (_motion) std::exchange(_motion, nullptr)->Cut();
    }
    // Jumps to the end. `OnEnd` is called; callbacks within a sequence are skipped.
    void Complete() {
        if (_motion) std::exchange(_motion, nullptr)->Complete();
    }
    // Jumps to `seconds` from the start, delay included, and plays on from there.
    void GoTo(double seconds) {
        if (_motion) _motion->GoTo(seconds, false);
    }
    // Seconds of one round, without the delay.
    double RoundLength() const { return _motion ? _motion->RoundLength() : 0; }

    // Ends with the owner of these disposables.
    void AddTo(Disposables& disposables) && {
        if (_motion) disposables.Add(Subscription(std::exchange(_motion, nullptr)));
    }
    // Plays on without an owner: only for tweens that end with their target and whose callbacks use nothing
    // that could end sooner.
    void Detach() && {
        if (_motion) std::exchange(_motion, nullptr)->HoldSelf();
    }

    struct Awaiter {
        Held<Motion> Awaited;
        WaitNode Node;
        bool await_ready() const { return !Awaited || Awaited->IsCut(); }
        void await_suspend(std::coroutine_handle<> waiter) {
            Node.Waiter = waiter;
            Awaited->Waiters().Add(Node);
        }
        void await_resume() const {}
    };
    Awaiter operator co_await() const { return Awaiter{_motion, {}}; }

protected:
    friend class Sequence;
    template <class F>
    Tween&& Configure(F set) {
        if (_motion) set(*_motion);
        return std::move(*this);
    }

    Held<Motion> _motion;
};

constexpr float Lerp(float a, float b, float t) { return a + (b - a) * t; }

// Animates one value. When it begins, `Get` returns the start value, and `Goal` may compute the end from it.
template <class T, class Get, class Set, class Goal>
class ValueMotion final : public Motion {
public:
    ValueMotion(Get get, Set set, Goal goal, double seconds)
        : Motion(seconds), _get(std::move(get)), _set(std::move(set)), _goal(std::move(goal)) {}

private:
    void Begin() override {
        _from = _get();
        if constexpr (std::invocable<Goal&, const T&>) {
            _to = _goal(_from);
        } else {
            _to = _goal;
        }
    }
    void Show(int round, double fraction, bool) override {
        auto t =
            static_cast<float>(Progress(round, fraction) + (_loopKind == LoopKind::Incremental ? round : 0));
        // Ends exactly on the goal, despite rounding.
        _set(t == 0 ? _from : t == 1 ? _to : Lerp(_from, _to, t));
    }

    Get _get;
    Set _set;
    Goal _goal;
    T _from{};
    T _to{};
};

// Animates a number, a vector or a colour, starting from what `get` returns when it begins. `to` is the goal,
// or a function that computes it from the start.
template <class Get, class Set, class Goal>
Tween Animate(Get get, Set set, Goal to, double seconds) {
    using T = std::decay_t<decltype(get())>;
    return Tween(
        MakeHeld<ValueMotion<T, Get, Set, Goal>>(std::move(get), std::move(set), std::move(to), seconds));
}
template <class T, class Set>
Tween AnimateFrom(const T& from, const T& to, double seconds, Set set) {
    return Animate([from] { return from; }, std::move(set), to, seconds);
}

// For anything with a `Color`: sprites, texts, lines, images.
template <class T>
Tween ColorTo(T& target, const Color& color, double seconds) {
    return Animate([&target] { return target.Color; },
                   [&target](const Color& value) { target.Color = value; }, color, seconds)
        .BoundTo(target);
}
template <class T>
Tween FadeTo(T& target, float alpha, double seconds) {
    return Animate([&target] { return target.Color.A; }, [&target](float value) { target.Color.A = value; },
                   alpha, seconds)
        .BoundTo(target);
}

// Stops this object's tweens where they are. Tweens within a sequence play on, unless the sequence itself is
// bound to the object.
inline void KillTweens(const Referable& target) { Motion::CutAllWithTarget(target.Id()); }

}  // namespace Engine
