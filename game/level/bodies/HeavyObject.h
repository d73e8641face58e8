#pragma once

#include "engine/base/Rect.h"
#include "engine/flow/Subject.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/Namespaces.h"

namespace Quarro {

// Fixes its object to the ground on which it has come to rest. If that ground moves, the object rides along
// without sliding. Don't use this component on objects that should be pushed.
class HeavyObject : public ComponentOf<HeavyObject> {
public:
    static void Describe(Description<HeavyObject>& fields);

    // Seconds for which the object must lie on the ground before it is fixed.
    static constexpr float TimeToFix = 0.1f;
    // Seconds between two searches for ground below the object.
    static constexpr float ScanPeriod = 0.06f;

    // The layers that count as ground.
    LayerMask CollisionMask;
    // The object has landed on ground that it can be fixed to.
    Subject<> OnFall;

    // An object that isn't heavy is never fixed to anything.
    void SetHeavy(bool isHeavy);

    void OnCreated() override;
    void OnDisabled() override;
    void OnFixedStep() override;

private:
    Rigidbody* FindGround();
    void Release();

    Ref<Engine::Collider> _collider;
    Ref<Engine::Joint> _joint;
    // The collider's bounds, relative to its object.
    Rect _rect;
    Ref<Rigidbody> _ground;
    bool _isHeavy = true;
    bool _isFixed = false;
    float _secondsUntilScan = 0;
    float _secondsAtRest = 0;
};

}  // namespace Quarro
