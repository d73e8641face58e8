#pragma once

#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

#include <span>

namespace Quarro::Utils::SceneObjectUtils {

// From now on it ends with the present scene, whatever it was part of.
void DestroyOnLoad(SceneObject& target);

// Moves all of them in the world by the same way. What is below another of them moves with that one.
void TranslateMultiple(std::span<SceneObject* const> objects, const Vector3& delta);

}  // namespace Quarro::Utils::SceneObjectUtils
