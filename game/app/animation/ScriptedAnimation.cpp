/*
 * Turns the single cycle that a subclass supplies into an endless loop, on scaled or real time.
 * The cycle is requested again at each start, so random choices made in it change on a restart.
 */
#include "game/app/animation/ScriptedAnimation.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"

namespace Quarro::Utils::Animation {

void ScriptedAnimation::Describe(Description<ScriptedAnimation>& fields) {
    fields.Add("UpdateType", &ScriptedAnimation::_updateType)
        .Add("RandomizeStart", &ScriptedAnimation::_randomizeStart);
}

void ScriptedAnimation::StartAnimation() {
    // Otherwise a restart would leave the old loop running on the same object.
    _sequence.Kill();
    _sequence = CreateSequence().Endless();
    if (_updateType == ScriptedAnimationUpdateType::Unscaled)
        _sequence.InRealTime();
    else
        _sequence.InGameTime();
    if (_randomizeStart)
        _sequence.GoTo(Random::Visual().Range(0.0f, static_cast<float>(_sequence.RoundLength())));
}

}  // namespace Quarro::Utils::Animation
