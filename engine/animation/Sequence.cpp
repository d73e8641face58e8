/*
 * Plays tweens, pauses and callbacks along one time axis. The building methods turn each tween or
 * callback into a step, sorted by start, while a pause only lengthens the round. As the sequence
 * runs, `Show` turns round and fraction into a position, and `Move` takes the steps there,
 * forwards or backwards. The state of each step tells what is left to do for it.
 */
#include "engine/animation/Sequence.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace Engine {

class Sequence::SequenceMotion final : public Motion {
public:
    SequenceMotion() : Motion(0) { _ease = Ease::Linear; }

    // Steps with the same start keep the order in which they were added, since `upper_bound`
    // inserts behind them. The round grows only if the new step ends after it: a tween of 0.5 s at
    // 1 leaves a round of 3 s as it is.
    void Add(double start, Held<Motion> part, std::function<void()> call) {
        double length = part ? part->Length() : 0;
        // An infinite end would put everything appended later out of reach.
        if (std::isinf(length)) throw std::logic_error("an endless tween within a sequence");
        LastAddedStart = start;
        _roundSeconds = std::max(_roundSeconds, start + length);
        auto position = std::upper_bound(_steps.begin(), _steps.end(), start,
                                         [](double time, const Step& step) { return time < step.Start; });
        _steps.insert(position, Step{start, start + length, std::move(part), std::move(call)});
    }
    void Extend(double seconds) {
        LastAddedStart = _roundSeconds;
        _roundSeconds += seconds;
    }

    double LastAddedStart = 0;

private:
    enum class StepState { Before, Within, After };
    struct Step {
        double Start;
        double End;
        Held<Motion> Part;
        std::function<void()> Call;
        StepState State = StepState::Before;
    };

    void Begin() override {}
    void Show(int round, double fraction, bool runsCallbacks) override {
        // Finishes rounds one by one, so that a long frame skips no callbacks. A round that
        // restarts is then rewound without callbacks; with `Yoyo`, the next round plays back from
        // where this one ended.
        for (; _round < round && !IsCut(); ++_round) {
            Move(EndPosition(_round), runsCallbacks);
            if (_loopKind != LoopKind::Yoyo) Move(0, false);
        }
        for (; _round > round; --_round) Move(EndPosition(_round - 1), false);
        Move(std::clamp(Progress(round, fraction), 0.0, 1.0) * _roundSeconds, runsCallbacks);
    }
    double EndPosition(int round) const {
        return _loopKind == LoopKind::Yoyo && round % 2 == 1 ? 0 : _roundSeconds;
    }

    void Move(double to, bool runsCallbacks) {
        if (to >= _position) {
            _position = to;
            for (std::size_t i = 0; i < _steps.size() && _steps[i].Start <= to && !IsCut(); ++i) {
                Step& step = _steps[i];
                // A callback starts and ends at the same time, so it goes straight from `Before`
                // to `After` and runs once per pass.
                if (step.State == StepState::After) continue;
                step.State = to >= step.End ? StepState::After : StepState::Within;
                // A part that was passed goes to its exact end, even if no frame fell within it.
                if (step.Part)
                    step.Part->GoTo(step.State == StepState::After ? step.Part->Length() : to - step.Start,
                                    runsCallbacks);
                if (step.Call && runsCallbacks) step.Call();
            }
        } else {
            _position = to;
            // Backwards from the last step, so that where parts change the same value, the
            // earliest has the final say.
            for (std::size_t i = _steps.size(); i-- > 0 && !IsCut();) {
                Step& step = _steps[i];
                // A callback at 0 is skipped here even when `to` is 0, so it stays `After` and
                // doesn't run again.
                if (step.State == StepState::Before || to >= step.End) continue;
                step.State = to <= step.Start ? StepState::Before : StepState::Within;
                if (!step.Part) continue;
                if (step.State == StepState::Before) {
                    step.Part->Rewind();
                } else {
                    step.Part->GoTo(to - step.Start, runsCallbacks);
                }
            }
        }
    }

    std::vector<Step> _steps;
    double _position = 0;
    int _round = 0;
};

Sequence::Sequence() : Tween(MakeHeld<SequenceMotion>()) {}

Sequence::SequenceMotion& Sequence::GetMotion() const { return static_cast<SequenceMotion&>(*_motion); }

Sequence& Sequence::Append(Tween tween) { return Insert(GetMotion().RoundLength(), std::move(tween)); }

Sequence& Sequence::Join(Tween tween) { return Insert(GetMotion().LastAddedStart, std::move(tween)); }

Sequence& Sequence::Insert(double seconds, Tween tween) {
    if (!tween._motion) return *this;
    // From here on, the sequence alone moves this part.
    tween._motion->DisconnectFromClock();
    if (tween._motion->Clock() == TimeKind::Real) GetMotion().PreferRealTime();
    GetMotion().Add(seconds, std::exchange(tween._motion, nullptr), nullptr);
    return *this;
}

Sequence& Sequence::Wait(double seconds) {
    GetMotion().Extend(seconds);
    return *this;
}

Sequence& Sequence::Call(std::function<void()> call) {
    return CallAt(GetMotion().RoundLength(), std::move(call));
}

Sequence& Sequence::CallAt(double seconds, std::function<void()> call) {
    GetMotion().Add(seconds, nullptr, std::move(call));
    return *this;
}

}  // namespace Engine
