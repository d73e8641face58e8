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

// Blows up when whatever carries it dies: breaks the tiles beside it, pushes away what is loose, and hurts
// everybody near, once each.
class Explosive : public ComponentOf<Explosive> {
public:
    static void Describe(Description<Explosive>& fields);

    // Where it happens. None: at its own object.
    Ref<Rigidbody> ActiveBody;
    Subject<> OnExplode;

    // One of them, once.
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
