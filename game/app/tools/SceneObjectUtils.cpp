/*
 * Hands objects over to the scene, and shifts groups of objects that may contain each other.
 */
#include "game/app/tools/SceneObjectUtils.h"

#include "engine/scene/World.h"

#include <algorithm>

namespace Quarro::Utils::SceneObjectUtils {

void DestroyOnLoad(SceneObject& target) { target.SetParent(target.GetWorld()->Scene()); }

void TranslateMultiple(std::span<SceneObject* const> objects, const Vector3& delta) {
    for (SceneObject* object : objects) {
        // A listed ancestor already carries this object along; moving it again would shift it by
        // twice `delta`. The search includes the object itself, which mustn't count as below
        // itself.
        bool movesWithParent =
            std::ranges::any_of(objects, [&](SceneObject* other) { return object->IsBelow(*other); });
        if (!movesWithParent) object->SetPosition(object->Position() + delta);
    }
}

}  // namespace Quarro::Utils::SceneObjectUtils
