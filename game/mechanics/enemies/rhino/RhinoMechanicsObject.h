#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/level/fog/Shadow.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/damage/DealDamageOnCrush.h"
#include "game/mechanics/enemies/rhino/RhinoStates.h"
#include "game/mechanics/tiles/TriggerEventBinder.h"

namespace Quarro {

// An enemy who sleeps until something bumps into his forehead, or he sees somebody straight to his left or
// right. Then he runs until he hits something, which he breaks or hurts if he can, and falls asleep again.
// Nothing kills him.
class RhinoMechanicsObject : public ComponentOf<RhinoMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<RhinoMechanicsObject>& fields);

    // His body. It faces right in the template.
    Ref<Engine::Rigidbody> Rigidbody;
    // The trigger at his forehead, which detects obstacles.
    Ref<TriggerEventBinder> ObstacleTrigger;
    // The damage zone below his feet.
    Ref<DealDamageOnCrush> CrushTrigger;
    // The layers of his targets, and of anything that can hide them from him.
    LayerMask ScannerMask = 0;
    // Gets "State" (0: asleep, 1: getting ready, 2: running), "Velocity", and "Random", a new number from 0
    // to 1 every half second.
    Ref<Engine::Animator> Animator;
    Ref<Quarro::Shadow> Shadow;

    void OnFixedStep() override;
    void OnFrame() override;

protected:
    void ConfigureInternal() override;

private:
    void FaceLookDirection();
    void LookForTarget();
    bool SeesTarget(float directionX) const;
    void ProcessObstacle(Collider& obstacle);
    void SetObstacleHit();

    RhinoIOModel _ioModel;
    std::optional<RhinoFsm> _fsm;
    float _secondsUntilScan = 0;
    float _acceleration = 0;
    // The colliders that his forehead touches.
    std::vector<Ref<Collider>> _touchedObstacles;
    bool _isRunning = false;
};

}  // namespace Quarro
