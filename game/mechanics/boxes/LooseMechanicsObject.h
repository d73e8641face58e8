#pragma once

#include "engine/physics/Collider.h"
#include "game/audio/AudioDirector.h"
#include "game/level/bodies/ImpactTrigger.h"
#include "game/level/fog/Shadow.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/explosions/Explosive.h"
#include "game/mechanics/tiles/MechanicsBodySwitcher.h"

namespace Quarro {

// Base of loose objects: boxes, balls, carts, dynamite. They can be stood on, pushed, dropped and broken.
// Each landing is published as a `FallEvent`.
class LooseMechanicsObject : public ComponentOf<LooseMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<LooseMechanicsObject>& fields);

    // The body that falls and can be pushed. Inactive while the object is buried.
    Ref<Rigidbody> ActiveBody;
    Ref<Quarro::ImpactTrigger> ImpactTrigger;
    Ref<MechanicsBodySwitcher> BodySwitcher;
    Ref<Quarro::Shadow> Shadow;
    Ref<Quarro::AudioDirector> AudioDirector;
    // The colliders that lead to the object's `CHealth` and `CPlatform`, so that it can be hurt and stood on.
    // A buried object needs one inside its tile, or explosions don't reach it.
    std::vector<Ref<Collider>> Colliders;
    // Only for dynamite.
    Ref<Quarro::Explosive> Explosive;

    void OnCreated() override;

protected:
    void ConfigureLooseObject(float mass);
    void Arm(const std::shared_ptr<const ExplosiveSettings>& settings);
    template <class T>
    const T& ItemAs() const {
        return dynamic_cast<const T&>(Item());
    }

private:
    Held<CHealth> _health;
};

}  // namespace Quarro
