#pragma once

#include "engine/flow/Subject.h"
#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Crushes who is below the trigger on its object when something heavy comes down, as hard as the fall was
// high.
class DealDamageOnCrush : public ComponentOf<DealDamageOnCrush> {
public:
    static void Describe(Description<DealDamageOnCrush>& fields);

    // What comes down.
    Ref<Rigidbody> Body;
    int Amount = 1;

    // Somebody was hurt.
    Subject<> OnDamage;

    void OnTriggerEnter(Collider& own, Collider& other) override;
};

}  // namespace Quarro
