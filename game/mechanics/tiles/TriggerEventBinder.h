#pragma once

#include "engine/flow/Subject.h"
#include "engine/physics/Collider.h"
#include "game/Namespaces.h"

namespace Quarro {

// Reports what enters and leaves the triggers of its object, apart from other triggers.
class TriggerEventBinder : public ComponentOf<TriggerEventBinder> {
public:
    Subject<Ref<Collider>> HandleTriggerEntered;
    Subject<Ref<Collider>> HandleTriggerExited;

    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;
};

}  // namespace Quarro
