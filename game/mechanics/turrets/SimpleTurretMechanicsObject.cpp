/*
 * Runs a turret by the clock alone. Subscriptions copy the level's parameters into fields, and the
 * endless task `LifeCycle` reads those fields anew before each wait, so a changed period applies
 * from the next shot on. Disabling the turret ends the task.
 */
#include "game/mechanics/turrets/SimpleTurretMechanicsObject.h"

#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/ObjectParameterKinds.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(SimpleTurretMechanicsObject);

void SimpleTurretMechanicsObject::ConfigureInternal() {
    TurretBaseMechanicsObject::ConfigureInternal();
    auto addParameter = [this](const char* name, float& value, float defaultValue, float min) {
        auto& parameter = AddParameter<FloatObjectParameter>(
            name, FloatObjectParameter::Serialize(defaultValue), ConstraintExtensions::FloatRange(min, 10));
        parameter.FloatValue.Subscribe([&value](float newValue) { value = std::max(newValue, 0.0f); })
            .AddTo(UntilDestroyed);
    };
    // Rounds up to whole seconds, so that the next shot doesn't start before the last bullet has
    // left. A `BulletSpawnDelay` of 0.4 gives a shortest and default period of 1, and a delay of 0
    // gives 0.
    const float minPeriod = std::ceil(BulletSpawnDelay);
    addParameter("Period", _period, minPeriod, minPeriod);
    addParameter("Start Time", _startTime, 0, 0);
    auto& randomStartParameter = AddParameter<BoolObjectParameter>(
        "Randomize Start", BoolObjectParameter::Serialize(false), ConstraintExtensions::Toggle());
    randomStartParameter.BoolValue.Subscribe([this](bool isRandom) { _randomizeStart = isRandom; })
        .AddTo(UntilDestroyed);
    AddArmorParameter();
    UntilDisabled.Run(LifeCycle(), "spitting");
}

Task<> SimpleTurretMechanicsObject::LifeCycle() {
    // The start parameters are read a frame later, so values set in the meantime still count.
    co_await Yield();
    // This wait runs from now, when the level is built, not from the level's start.
    co_await Delay(_randomizeStart ? Random::Gameplay().Range(0.0f, _period) : _startTime);
    while (true) {
        while (!IsReadyToShoot()) co_await Yield();
        Shoot();
        // Always wait at least a frame, or a period of 0 would hang the game.
        if (_period > 0) {
            co_await Delay(_period);
        } else {
            co_await Yield();
        }
    }
}

}  // namespace Quarro
