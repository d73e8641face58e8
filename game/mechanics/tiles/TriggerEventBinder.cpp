/*
 * Turns the engine's trigger callbacks into two streams that other code can subscribe to, and
 * emits nothing while the component is inactive.
 */
#include "game/mechanics/tiles/TriggerEventBinder.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(TriggerEventBinder);

void TriggerEventBinder::OnTriggerEnter(Collider&, Collider& other) {
    if (IsActive() && !other.IsTrigger()) HandleTriggerEntered.Next(other);
}

void TriggerEventBinder::OnTriggerExit(Collider&, Collider& other) {
    if (IsActive() && !other.IsTrigger()) HandleTriggerExited.Next(other);
}

}  // namespace Quarro
