#pragma once

#include "engine/flow/Subject.h"
#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Crushes whoever is below the trigger on its object when `Body` comes down. The height of the fall is the
// power of the damage.
class DealDamageOnCrush : public ComponentOf<DealDamageOnCrush> {
public:
    static void Describe(Description<DealDamageOnCrush>& fields);

    // The heavy body that comes down.
    Ref<Rigidbody> Body;
    int Amount = 1;

    // Somebody was hurt.
    Subject<> OnDamage;

    void OnTriggerEnter(Collider& own, Collider& other) override;
};

}  // namespace Quarro
