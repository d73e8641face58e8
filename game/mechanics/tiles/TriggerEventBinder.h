#pragma once

#include "engine/flow/Subject.h"
#include "engine/physics/Collider.h"
#include "game/Namespaces.h"

namespace Quarro {

// Reports which colliders enter and leave the triggers of its object. Other triggers don't count.
class TriggerEventBinder : public ComponentOf<TriggerEventBinder> {
public:
    Subject<Ref<Collider>> HandleTriggerEntered;
    Subject<Ref<Collider>> HandleTriggerExited;

    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;
};

}  // namespace Quarro
