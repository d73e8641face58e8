/*
 * Builds a swing between two points that lie evenly on both sides of the position stored at
 * creation. The extent and the starting side are picked anew for each sequence, while a random
 * period is kept across restarts.
 */
#include "game/app/animation/LinearSwing.h"

#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro::Utils::Animation {

REGISTER_COMPONENT(LinearSwing);

void LinearSwing::Describe(Description<LinearSwing>& fields) {
    fields.Include<SyncScriptedAnimation>()
        .Add("Dir", &LinearSwing::_dir)
        .Add("RandomValues", &LinearSwing::_randomValues)
        .Add("Extent", &LinearSwing::_extent)
        .Add("ExtentRandomLimits", &LinearSwing::_extentRandomLimits)
        .Add("Period", &LinearSwing::_period)
        .Add("PeriodRandomLimits", &LinearSwing::_periodRandomLimits);
}

float LinearSwing::GetSelfPeriod() {
    if (!_randomValues) return _period;
    // A slave never gets here through its master's start, because it is handed the master's period
    // instead.
    if (_randomizedPeriod < 0)
        _randomizedPeriod = Random::Visual().Range(_periodRandomLimits.X, _periodRandomLimits.Y);
    return _randomizedPeriod;
}

Sequence LinearSwing::CreateSequenceInternal(float period) {
    Random& random = Random::Visual();
    float extent = _randomValues ? random.Range(_extentRandomLimits.X, _extentRandomLimits.Y) : _extent;
    float startFraction = random.Range(0, 2) == 0 ? -0.5f : 0.5f;
    Vector3 axis = _dir == LinearSwingDirection::Horizontal ? Vector3(1, 0) : Vector3(0, 1);
    // With a middle of 10 and an extent of 4, the swing starts at 8 or 12.
    Vector3 start = _midPosition + axis * (startFraction * extent);
    Object().SetLocalPosition(start);

    Sequence sequence;
    // Twice the middle minus the start is the opposite turning point: 2 * 10 - 8 = 12.
    sequence.Append(MoveTo(Object(), _midPosition * 2 - start, period / 2).Eased(Ease::InOutSine))
        .Append(MoveTo(Object(), start, period / 2).Eased(Ease::InOutSine));
    return sequence;
}

}  // namespace Quarro::Utils::Animation
