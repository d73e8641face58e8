/*
 * Loads a template and creates an object from it, for the item types that refer to templates.
 */
#include "game/content/items/InstantiateTemplate.h"

#include "engine/scene/Template.h"

namespace Quarro {

SceneObject* InstantiateTemplate(const AssetRef<Template>& templateRef, SceneObject& parent,
                                 Container& container) {
    // This pointer holds the template while the object is being created and lets go of it on
    // return.
    std::shared_ptr<Template> loaded = templateRef.TryLoad();
    return loaded ? &loaded->Instantiate(parent, container) : nullptr;
}

}  // namespace Quarro
