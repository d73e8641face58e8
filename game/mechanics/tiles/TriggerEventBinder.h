#pragma once

#include "engine/flow/Subject.h"
#include "engine/physics/Collider.h"
#include "game/Namespaces.h"

namespace Quarro {

// Reports the colliders that enter and leave this object's triggers. Ignores colliders that are triggers
// themselves.
class TriggerEventBinder : public ComponentOf<TriggerEventBinder> {
public:
    Subject<Ref<Collider>> HandleTriggerEntered;
    Subject<Ref<Collider>> HandleTriggerExited;

    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;
};

}  // namespace Quarro
