#pragma once

#include "game/level/bodies/ImpactTrigger.h"

namespace Quarro {

// Hurts its own object when it lands, as hard as the fall was high.
class ReceiveDamageOnFall : public ComponentOf<ReceiveDamageOnFall> {
public:
    static void Describe(Description<ReceiveDamageOnFall>& fields);

    // None: the one on its own object.
    Ref<Quarro::ImpactTrigger> ImpactTrigger;

    void OnCreated() override;
};

}  // namespace Quarro
