#pragma once

#include "game/content/items/DecorationItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// Something in a level that is only to be seen.
class DecorationObject : public ComponentOf<DecorationObject, ConfigurableSceneObjectOf<DecorationItem>> {
protected:
    void ConfigureInternal() override { FollowTransformations(); }
};

}  // namespace Quarro
