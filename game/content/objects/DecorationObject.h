#pragma once

#include "game/content/items/DecorationItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// A purely visual object in a level. If the ground that it is attached to is removed during play, the object
// falls if it can, and otherwise disappears.
class DecorationObject : public ComponentOf<DecorationObject, ConfigurableSceneObjectOf<DecorationItem>> {
public:
    void StartSimulation() override { _isSimulating = true; }

protected:
    void ConfigureInternal() override { FollowTransformations(); }
    void OnGroundLost() override;

private:
    bool _isSimulating = false;
};

}  // namespace Quarro
