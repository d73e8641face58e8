#pragma once

#include "game/content/items/boosts/BoostItems.h"
#include "game/level/bodies/HeavyObject.h"
#include "game/level/play/boosts/BoostObject.h"
#include "game/mechanics/tiles/TriggerEventBinder.h"

namespace Quarro {

// A rocket. Once launched, it explodes on anything it hits, except objects that let the player's shots pass.
class RocketBoostObject : public ComponentOf<RocketBoostObject, BoostObject> {
public:
    static void Describe(Description<RocketBoostObject>& fields);

    void Configure(const RocketBoostItem& item, BoostContextModel& context);
    void Launch(const RocketBoostItem& item, Vector2 direction);

    void OnFixedStep() override;

private:
    void HandleHit(Collider& other);

    Ref<TriggerEventBinder> _trigger;
    Vector2 _acceleration;
    float _accelerationSecondsLeft = 0;
};

class HorizontalRocketBoostObject : public ComponentOf<HorizontalRocketBoostObject, RocketBoostObject> {};

// A rocket that is first thrown, and takes off straight up after a delay.
class VerticalRocketBoostObject : public ComponentOf<VerticalRocketBoostObject, RocketBoostObject> {
public:
    static void Describe(Description<VerticalRocketBoostObject>& fields);

    // `item` must live until the rocket takes off.
    void ThrowAndLaunch(float directionX, const VerticalRocketBoostItem& item);

private:
    Ref<Quarro::HeavyObject> _heavyObject;
    Ref<Collider> _dropCollider;
};

}  // namespace Quarro
