#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/damage/DealDamageOnTriggerEnter.h"

namespace Quarro {

NAMED_ENUM(SpikeDropStateEnum, Scanning = 0, FallDelay = 1, Falling = 2, Broken = 3)

// A spike that hangs until somebody is straight below it. Then it shakes for a moment, falls, and breaks on
// whatever it hits.
class SpikeDropMechanicsObject : public ComponentOf<SpikeDropMechanicsObject, MechanicsSceneObject> {
    Property<SpikeDropStateEnum> _state;

public:
    using StateEnum = SpikeDropStateEnum;
    static void Describe(Description<SpikeDropMechanicsObject>& fields);

    // The zones that hurt while the spike falls.
    std::vector<Ref<DealDamageOnTriggerEnter>> DamageTriggers;
    // The body that falls. The spike breaks when this body's health runs out.
    Ref<Rigidbody> Body;
    Ref<Engine::Collider> Collider;
    // Shakes, and is hidden once the spike is broken.
    Ref<SceneObject> GraphicsBase;
    // Gets "State", and "HasHit" if the spike has hurt somebody.
    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    float ShakeDuration = 0.8f;
    // The layers of solid objects, which hide targets from the spike.
    LayerMask SolidMask = 0;
    // The layers of the spike's targets.
    LayerMask TargetMask = 0;

    const ReadOnlyProperty<StateEnum> State = _state.AsReadOnly();

protected:
    void ConfigureInternal() override;

private:
    void ApplyState(StateEnum state);
    void StartScanning();
    bool IsSomebodyBelow() const;
    bool CastFromPoint(Vector2 point) const;
    Task<> ShakeAndFall();
    Task<> Break();
    void PlaySound(AudioEventEnum event) {
        if (AudioDirector) AudioDirector->Model().Event.Next(event);
    }

    Held<CHealth> _health;
};

}  // namespace Quarro
