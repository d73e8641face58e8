#pragma once

#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

#include <span>

namespace Quarro::Utils::SceneObjectUtils {

// From now on the object ends with the current scene, whatever it was part of.
void DestroyOnLoad(SceneObject& target);

// Moves all objects by the same distance in the world. Descendants of a listed object move only once, even if
// they are listed too.
void TranslateMultiple(std::span<SceneObject* const> objects, const Vector3& delta);

}  // namespace Quarro::Utils::SceneObjectUtils
