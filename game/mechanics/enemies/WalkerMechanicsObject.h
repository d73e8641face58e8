#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/audio/AudioDirector.h"
#include "game/level/bodies/BouncingPlatform.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/tiles/TriggerEventBinder.h"
#include "game/player/LookDirection.h"

namespace Quarro {

// An enemy who walks to and fro on flat ground, turns at walls and cliffs, and bites what he meets. Who lands
// on his head kills him.
class WalkerMechanicsObject : public ComponentOf<WalkerMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<WalkerMechanicsObject>& fields);

    // At his feet.
    Ref<Rigidbody> Body;
    Ref<TriggerEventBinder> Trigger;
    Ref<BouncingPlatform> Bouncer;
    // What he stands on and runs into.
    LayerMask WorldMask;
    // Drawn as he looks to the left.
    Ref<SceneObject> View;
    Ref<SpriteRenderer> Face;
    std::shared_ptr<Sprite> Calm, Turning, Biting, Falling, Hurt;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Seconds between two looks around.
    float TickPeriod = 0.1f;

    void OnFixedStep() override;
    void OnFrame() override;

protected:
    void ConfigureInternal() override;

private:
    // How far he can go, up to this distance.
    float RoomAhead(float direction, float distance) const;
    const PhysicsHit* FindSolid(Vector2 from, Vector2 way, float length, PhysicsHit& found) const;
    void LookAround();
    void Turn();
    void Fall();
    void TryDamage(const Ref<Collider>& other);
    void ShowFace(const std::shared_ptr<Sprite>& face, float seconds);
    Task<> Die();
    float Side() const { return ToVector2(_look).X; }

    Held<CHealth> _health;
    LookDirection _look = LookDirection::Left;
    bool _isFalling = true;
    float _targetVelocity = 0;
    float _velocity = 0;
    float _acceleration = 0;
    float _untilLook = 0;
    Subscription _face;
};

}  // namespace Quarro
