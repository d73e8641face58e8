#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/mechanics/PeriodicMechanicsObject.h"

namespace Quarro {

// A platform that keeps appearing and disappearing. While Pelko stands on it, he can dig the tiles beside
// him.
class PeriodicPlatformMechanicsObject
    : public ComponentOf<PeriodicPlatformMechanicsObject, PeriodicMechanicsObject> {
public:
    static void Describe(Description<PeriodicPlatformMechanicsObject>& fields);

    std::vector<Ref<Engine::Collider>> Colliders;
    Ref<Rigidbody> Body;

protected:
    void ConfigureInternal() override;
    void Animate(bool isAppearing, bool isImmediate) override;
    void SetPresent(bool isPresent) override;
};

}  // namespace Quarro
