/*
 * Makes a set of colliders act as one platform that comes and goes. Setup joins the colliders'
 * objects in a single CPlatform and then runs the base class's own setup. Look and solidity are
 * separate: Animate only sets animator triggers, while SetPresent only switches the colliders.
 */
#include "game/mechanics/platforms/PeriodicPlatformMechanicsObject.h"

#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPlatform.h"

namespace Quarro {

REGISTER_COMPONENT(PeriodicPlatformMechanicsObject);

static const AnimatorKey Show("Show"), Hide("Hide"), ShowImmediate("ShowImmediate"),
    HideImmediate("HideImmediate");

void PeriodicPlatformMechanicsObject::Describe(Description<PeriodicPlatformMechanicsObject>& fields) {
    fields.Include<PeriodicMechanicsObject>()
        .Require("Colliders", &PeriodicPlatformMechanicsObject::Colliders)
        .Add("Body", &PeriodicPlatformMechanicsObject::Body);
}

void PeriodicPlatformMechanicsObject::ConfigureInternal() {
    std::vector<ContractTarget> parts;
    for (const Ref<Collider>& collider : Colliders) parts.emplace_back(collider->Object());
    Held<CPlatform> platform = CPlatform::GetOrCreate(parts);
    platform->AddTo(UntilDestroyed);
    platform->Configure(PlatformOptionsEnum::StaticGroundFeatureSet, Body);
    PeriodicMechanicsObject::ConfigureInternal();
}

void PeriodicPlatformMechanicsObject::Animate(bool isAppearing, bool isImmediate) {
    // The animator is optional. Without one the platform changes without animation, since
    // SetPresent doesn't depend on it.
    if (!Animator) return;
    if (isImmediate) {
        Animator->SetTrigger(isAppearing ? ShowImmediate : HideImmediate);
    } else {
        Animator->SetTrigger(isAppearing ? Show : Hide);
    }
}

void PeriodicPlatformMechanicsObject::SetPresent(bool isPresent) {
    // The CPlatform stays configured while the colliders are off, so nothing has to be set up
    // again when they come back.
    for (const Ref<Collider>& collider : Colliders) collider->SetEnabled(isPresent);
}

}  // namespace Quarro
