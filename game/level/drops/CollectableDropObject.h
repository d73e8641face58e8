#pragma once

#include "game/content/items/CollectableItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// Something that Pelko picks up. It only lies there yet: what takes it comes with the drops.
class CollectableDropObject
    : public ComponentOf<CollectableDropObject, ConfigurableSceneObjectOf<CollectableItem>> {};

}  // namespace Quarro
