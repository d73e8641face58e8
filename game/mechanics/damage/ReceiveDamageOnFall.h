#pragma once

#include "game/level/bodies/ImpactTrigger.h"

namespace Quarro {

// Hurts its own object when it lands. The power of the damage is the height of the fall, in cells.
class ReceiveDamageOnFall : public ComponentOf<ReceiveDamageOnFall> {
public:
    static void Describe(Description<ReceiveDamageOnFall>& fields);

    // Defaults to the `ImpactTrigger` on its own object.
    Ref<Quarro::ImpactTrigger> ImpactTrigger;

    void OnCreated() override;
};

}  // namespace Quarro
