/*
 * Injects into the object first, and only then hands its ownership to `Lasting()`.
 */
#include "engine/scene/LastingObject.h"

#include "engine/inject/Container.h"

namespace Engine {

SceneObject& AddLasting(Container& container, std::unique_ptr<SceneObject> object) {
    InjectAll(*object, container);
    return container.Get<World>().Lasting().Adopt(std::move(object));
}

}  // namespace Engine
