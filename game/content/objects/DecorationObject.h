#pragma once

#include "engine/flow/Subject.h"
#include "game/content/items/DecorationItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// Something in a level that is only to be seen.
class DecorationObject : public ComponentOf<DecorationObject, ConfigurableSceneObjectOf<DecorationItem>> {
public:
    // Its ground is gone while the level is played. Without a listener it goes with that, too.
    Subject<> OnFall;

    void StartSimulation() override { _isPlayed = true; }

protected:
    void ConfigureInternal() override { FollowTransformations(); }
    void LoseGround() override;

private:
    bool _isPlayed = false;
};

}  // namespace Quarro
