#pragma once

#include "engine/animation/Curve.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

class CHealth;
class CMechanics;
struct ExplosiveSettings;

// Blows up when the object that carries it dies: breaks nearby tiles straight above, below, left and right of
// it, pushes loose objects away, and hurts everybody nearby, once each.
class Explosive : public ComponentOf<Explosive> {
public:
    static void Describe(Description<Explosive>& fields);

    // The body at the centre of the explosion. If null, the component's own object is the centre.
    Ref<Rigidbody> ActiveBody;
    Subject<> OnExplode;

    // Call one of the two `Configure` methods, once.
    void Configure(const ExplosiveSettings& settings, const CMechanics& contract);
    void Configure(const ExplosiveSettings& settings, const CHealth& health);
    void Explode();

private:
    void Bind(const ExplosiveSettings& settings, const ReadOnlyProperty<bool>& isDead);
    void DigTiles(Vector2 origin);
    void PushAndDamageObjects(const Physics& physics, Vector2 origin);

    Curve _externalPushVelocity;
    float _damageDistance = 0;
};

}  // namespace Quarro
