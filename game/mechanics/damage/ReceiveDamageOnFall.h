#pragma once

#include "game/level/bodies/ImpactTrigger.h"

namespace Quarro {

// Hurts its own object when it lands. The height of the fall is the power of the damage.
class ReceiveDamageOnFall : public ComponentOf<ReceiveDamageOnFall> {
public:
    static void Describe(Description<ReceiveDamageOnFall>& fields);

    // Defaults to the one on its own object.
    Ref<Quarro::ImpactTrigger> ImpactTrigger;

    void OnCreated() override;
};

}  // namespace Quarro
