#pragma once

#include "engine/flow/Subject.h"
#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Hurts anybody below `Body` who touches this object's trigger. The power of the damage is the height, in
// cells, of a fall that would give `Body` its current speed.
class DealDamageOnCrush : public ComponentOf<DealDamageOnCrush> {
public:
    static void Describe(Description<DealDamageOnCrush>& fields);

    // The heavy body that comes down.
    Ref<Rigidbody> Body;
    int Amount = 1;

    // Emits when somebody is hurt.
    Subject<> OnDamage;

    void OnTriggerEnter(Collider& own, Collider& other) override;
};

}  // namespace Quarro
