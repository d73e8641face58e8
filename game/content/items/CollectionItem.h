#pragma once

#include "game/content/items/CollectableItem.h"

#include <vector>

namespace Quarro {

// Collectable items that belong together: the pieces of a toy, the parts of a stage's artifact, or the gold
// in levels.
struct CollectionItem : IdentifiableScriptable {
    static void Describe(Description<CollectionItem>& fields);

    // Whether this is a toy, which the player puts together from its pieces.
    bool CanBeAssembled = true;
    std::vector<std::shared_ptr<const CollectableItem>> Elements;
    // A view of the whole toy, with each piece in its place.
    AssetRef<Template> AssemblyViewRef;

    // Creates the assembly view as a child of `parent`. Null if there is none, or if loading it fails, which
    // is logged.
    Task<SceneObject*> InstantiateAssemblyView(SceneObject& parent, Container& container) const;
};

}  // namespace Quarro
