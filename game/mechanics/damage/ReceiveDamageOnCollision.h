#pragma once

#include "engine/physics/Collider.h"
#include "engine/scene/LayerMask.h"
#include "game/level/health/CHealth.h"

#include <limits>

namespace Quarro {

// Hurts its own object when it touches something solid on the layers in `Mask`.
class ReceiveDamageOnCollision : public ComponentOf<ReceiveDamageOnCollision> {
public:
    static void Describe(Description<ReceiveDamageOnCollision>& fields);

    // The chance that a touch hurts, from 0 to 1.
    float Probability = 1;
    LayerMask Mask = 0;
    DamageTypeEnum DamageType = DamageTypeEnum::ImpactWithGround;
    int Amount = 1;
    float Power = std::numeric_limits<float>::infinity();

    void OnCreated() override;
    void OnCollisionEnter(const Collision& collision) override;
    void OnTriggerEnter(Collider& own, Collider& other) override;

private:
    void ProcessCollision(const Collider& other);

    Held<CHealth> _health;
};

}  // namespace Quarro
