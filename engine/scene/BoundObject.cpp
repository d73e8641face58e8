#include "engine/scene/BoundObject.h"

#include "engine/inject/Container.h"

namespace Engine {

SceneObject& AddBoundObject(Container& container, std::unique_ptr<SceneObject> object) {
    // Scenes and windows bind their own object in their container.
    SceneObject* root = container.TryGet<SceneObject>();
    return (root ? *root : container.Get<World>().PersistentRoot()).Adopt(std::move(object), container);
}

}  // namespace Engine
