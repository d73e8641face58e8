/*
 * Runs the timing of an object that comes and goes, and leaves its look and effect to the
 * subclass's `Animate` and `SetPresent`. `ConfigureInternal` ties the level's parameters to fields
 * and previews the resulting state until the level starts. When `Simulating` first turns true,
 * `LifeCycle` takes over: it copies the durations, picks a starting point in the cycle and
 * alternates between the two states until the simulation ends.
 */
#include "game/mechanics/PeriodicMechanicsObject.h"

#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/tiles/CTile.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

void PeriodicMechanicsObject::Describe(Description<PeriodicMechanicsObject>& fields) {
    using Self = PeriodicMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Add("Animator", &Self::Animator)
        .Add("AudioDirector", &Self::AudioDirector)
        .Add("ShowDelay", &Self::ShowDelay)
        .Add("HideDelay", &Self::HideDelay)
        .Add("ShowAudioDelay", &Self::ShowAudioDelay)
        .Add("HideAudioDelay", &Self::HideAudioDelay);
}

void PeriodicMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

void PeriodicMechanicsObject::ConfigureInternal() {
    auto addParameter = [this](const char* name, float& value, float min) {
        auto& parameter = AddParameter<FloatObjectParameter>(name, FloatObjectParameter::Serialize(value),
                                                             ConstraintExtensions::FloatRange(min, 10));
        // Holds `value` by reference, so `addParameter` must be given fields of this object, not
        // local variables.
        parameter.FloatValue.Subscribe([&value](float newValue) { value = std::max(newValue, 0.0f); })
            .AddTo(UntilDestroyed);
        return parameter.FloatValue.AsStream();
    };
    // The minimum leaves room for the animation: a delay of 0.2 rounds up to 1, so the level may
    // choose from 1 to 10 seconds.
    const Stream<float> showDurations = addParameter("Show Duration", _showDuration, std::ceil(ShowDelay));
    const Stream<float> hideDurations = addParameter("Hide Duration", _hideDuration, std::ceil(HideDelay));
    const Stream<float> startTimes = addParameter("Start Time", _startTime, 0);
    auto& randomStartParameter = AddParameter<BoolObjectParameter>(
        "Randomize Start", BoolObjectParameter::Serialize(false), ConstraintExtensions::Toggle());
    randomStartParameter.BoolValue.Subscribe([this](bool isRandom) { _randomizeStart = isRandom; })
        .AddTo(UntilDestroyed);

    // Until the level starts, show the object in its initial state. If the start is random, that state isn't
    // known yet: show the object as present.
    (CombineLatest(showDurations, hideDurations, startTimes, randomStartParameter.BoolValue) |
     Where([this] { return !_hasLevelStarted; }) | Select([this] { return IsPresentAtStart(); }) |
     DistinctUntilChanged())
        .Subscribe([this](bool isPresent) { Animate(isPresent, true); })
        .AddTo(UntilDestroyed);
    Contract()
        .Simulating
        .Subscribe([this](bool isSimulating) {
            // A false value returns before the exchange and so doesn't use up the flag. Once set,
            // the flag stops the preview above and keeps a second life cycle from starting.
            if (!isSimulating || std::exchange(_hasLevelStarted, true)) return;
            UntilDestroyed.Run(LifeCycle(), "appearing and disappearing");
        })
        .AddTo(UntilDestroyed);
}

// A cycle starts with the show part. With 4 seconds each, a start time of 10 gives phase 2, which
// is present; 5 gives phase 5, which is hidden.
float PeriodicMechanicsObject::Phase() const {
    const float cycleDuration = _showDuration + _hideDuration;
    return cycleDuration > 0 ? std::fmod(_startTime, cycleDuration) : 0;
}

bool PeriodicMechanicsObject::IsPresentAtStart() const { return _randomizeStart || Phase() < _showDuration; }

Task<> PeriodicMechanicsObject::LifeCycle() {
    const float showDuration = _showDuration, hideDuration = _hideDuration,
                cycleDuration = showDuration + hideDuration;
    const float phase = _randomizeStart ? Random::Gameplay().Range(0.0f, cycleDuration) : Phase();
    bool isPresent = _isPresent = phase < showDuration;
    Animate(isPresent, true);
    SetPresent(isPresent);
    // Without any duration there is no cycle, so the object keeps its first state.
    if (cycleDuration <= 0) co_return;
    // Waits out the rest of the current part. For 4 seconds each, phase 2 leaves 4 - 2 = 2 seconds
    // until hiding, and phase 5 leaves 8 - 5 = 3 until showing.
    co_await Delay((isPresent ? showDuration : cycleDuration) - phase);
    // Checked once per round, so a round that has begun runs through its delays even if the
    // simulation stops meanwhile.
    while (Contract().Simulating.Value()) {
        isPresent = !isPresent;
        Animate(isPresent, false);
        const float soundDelay = isPresent ? ShowAudioDelay : HideAudioDelay;
        const float delay = isPresent ? ShowDelay : HideDelay;
        co_await Delay(soundDelay);
        if (AudioDirector)
            AudioDirector->Model().Event.Next(isPresent ? AudioEventEnum::Custom1 : AudioEventEnum::Custom2);
        co_await Delay(delay - soundDelay);
        SetPresent(isPresent);
        _isPresent = isPresent;
        // The delay is part of the duration: showing for 4 seconds with a delay of 0.2 leaves 3.8,
        // so the hide animation starts 4 seconds after the show animation did.
        const float remaining = (isPresent ? showDuration : hideDuration) - delay;
        // Always wait at least a frame, or very short durations would hang the game.
        if (remaining > 0) {
            co_await Delay(remaining);
        } else {
            co_await Yield();
        }
    }
}

}  // namespace Quarro
