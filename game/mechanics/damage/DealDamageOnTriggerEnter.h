#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/level/bodies/TriggerOccupants.h"
#include "game/level/health/CHealth.h"

#include <limits>

namespace Quarro {

// When a damage zone (`DealDamageOnTriggerEnter`) hurts: always, or only while it falls.
NAMED_ENUM(DamageAlgorithmEnum, DamageEveryTime = 0, DamageOnFall = 1)
// Whom a damage zone hurts: everybody, or only those within 30 degrees of straight below it.
NAMED_ENUM(DamageAreaEnum, Everywhere = 0, BottomSector = 1)

// Hurts whoever enters the trigger on its object, once per visit.
class DealDamageOnTriggerEnter : public ComponentOf<DealDamageOnTriggerEnter> {
public:
    using AlgorithmEnum = DamageAlgorithmEnum;
    static void Describe(Description<DealDamageOnTriggerEnter>& fields);

    AlgorithmEnum Algorithm = AlgorithmEnum::DamageEveryTime;
    // The body that falls. Only needed for `DamageOnFall`.
    Ref<Engine::Rigidbody> RigidBody;
    DamageAreaEnum DamageArea = DamageAreaEnum::Everywhere;
    DamageTypeEnum DamageType = DamageTypeEnum::None;
    int Amount = 1;
    float Power = std::numeric_limits<float>::infinity();

    // Emits when somebody is hurt.
    Subject<> OnDamage;

    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;

private:
    bool IsDeadly(const SceneObject& other) const;
    bool IsDeadlyArea(const SceneObject& other) const;

    TriggerOccupants<CHealth> _damagedObjectsInside;
};

}  // namespace Quarro
