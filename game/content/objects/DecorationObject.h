#pragma once

#include "game/content/items/DecorationItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// Something in a level that is only to be seen. When its ground is gone in play it falls, if it can;
// otherwise it goes with that.
class DecorationObject : public ComponentOf<DecorationObject, ConfigurableSceneObjectOf<DecorationItem>> {
public:
    void StartSimulation() override { _isPlayed = true; }

protected:
    void ConfigureInternal() override { FollowTransformations(); }
    void LoseGround() override;

private:
    bool _isPlayed = false;
};

}  // namespace Quarro
