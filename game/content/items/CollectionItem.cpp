#include "game/content/items/CollectionItem.h"

#include "engine/data/AssetType.h"
#include "engine/scene/Template.h"

namespace Quarro {

REGISTER_ASSET(CollectionItem, "items/collections");

void CollectionItem::Describe(Description<CollectionItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("CanBeAssembled", &CollectionItem::CanBeAssembled)
        .Add("Elements", &CollectionItem::Elements)
        .Add("AssemblyViewRef", &CollectionItem::AssemblyViewRef);
}

Task<SceneObject*> CollectionItem::InstantiateAssemblyView(SceneObject& parent, Container& container) const {
    std::shared_ptr<Template> loaded = AssemblyViewRef.Load();
    co_return loaded ? &loaded->Instantiate(parent, container) : nullptr;
}

}  // namespace Quarro
