/*
 * Registers collections as assets and creates their assembly views through the shared template
 * function.
 */
#include "game/content/items/CollectionItem.h"

#include "engine/data/AssetType.h"
#include "game/content/items/InstantiateTemplate.h"

namespace Quarro {

REGISTER_ASSET(CollectionItem, "items/collections");

void CollectionItem::Describe(Description<CollectionItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("CanBeAssembled", &CollectionItem::CanBeAssembled)
        .Add("Elements", &CollectionItem::Elements)
        .Add("AssemblyViewRef", &CollectionItem::AssemblyViewRef);
}

// This is a coroutine that keeps `parent` and `container` as references, so both must live until
// the task has finished.
Task<SceneObject*> CollectionItem::InstantiateAssemblyView(SceneObject& parent, Container& container) const {
    co_return InstantiateTemplate(AssemblyViewRef, parent, container);
}

}  // namespace Quarro
