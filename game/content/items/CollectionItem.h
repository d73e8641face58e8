#pragma once

#include "game/content/items/CollectableItem.h"

#include <vector>

namespace Quarro {

// An old object that the player puts together from pieces found in levels.
struct CollectionItem : IdentifiableScriptable {
    static void Describe(Description<CollectionItem>& fields);

    bool CanBeAssembled = true;
    std::vector<std::shared_ptr<const CollectableItem>> Elements;
    // A view of the whole object, with each piece in its place.
    AssetRef<Template> AssemblyViewRef;

    // Creates the assembly view as a child of `parent`. Null if there is none, or if loading it fails, which
    // is logged.
    Task<SceneObject*> InstantiateAssemblyView(SceneObject& parent, Container& container) const;
};

}  // namespace Quarro
