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

// Base of the things that lie about in levels and can be stood on, pushed, dropped and broken: boxes, balls,
// dynamite. How they fall, everybody can hear.
class LooseMechanicsObject : public ComponentOf<LooseMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<LooseMechanicsObject>& fields);

    // What moves.
    Ref<Rigidbody> ActiveBody;
    Ref<Quarro::ImpactTrigger> ImpactTrigger;
    Ref<MechanicsBodySwitcher> BodySwitcher;
    Ref<Quarro::Shadow> Shadow;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Whoever touches one of them meets this thing. What lies in a tile needs one there, or no explosion
    // reaches it.
    std::vector<Ref<Collider>> Colliders;
    // Of dynamite.
    Ref<Quarro::Explosive> Explosive;

    void OnCreated() override;

protected:
    void ConfigureLoose(float mass);
    void Arm(const std::shared_ptr<const ExplosiveSettings>& settings);
    template <class T>
    const T& ItemAs() const {
        return dynamic_cast<const T&>(Item());
    }

private:
    Held<CHealth> _health;
};

}  // namespace Quarro
