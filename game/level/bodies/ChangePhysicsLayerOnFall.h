#pragma once

#include "game/level/bodies/OnFallTrigger.h"

namespace Quarro {

// Puts its object on a different physics layer while it rests on the ground.
class ChangePhysicsLayerOnFall : public ComponentOf<ChangePhysicsLayerOnFall> {
public:
    static void Describe(Description<ChangePhysicsLayerOnFall>& fields);

    // Defaults to the trigger on the same object.
    Ref<OnFallTrigger> Trigger;
    // The default is the layer "NonInteractive".
    int LayerOnGround = 12;

    void OnCreated() override;

private:
    int _initialLayer = 0;
};

}  // namespace Quarro
