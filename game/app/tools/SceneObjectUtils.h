#pragma once

#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

#include <span>

namespace Quarro::Utils::SceneObjectUtils {

// Moves the object into the current scene, so that it is destroyed with the scene.
void DestroyOnLoad(SceneObject& target);

// Moves all objects by the same distance in the world. Descendants of a listed object move only once, even if
// they are listed too.
void TranslateMultiple(std::span<SceneObject* const> objects, const Vector3& delta);

}  // namespace Quarro::Utils::SceneObjectUtils
