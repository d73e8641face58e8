#pragma once

#include <memory>

namespace Engine {

class Container;
class SceneObject;

// Copies a live object and everything below it, as if from a template with the current values of its
// described fields. References between the copied objects lead to the copies.
SceneObject& Instantiate(const SceneObject& original, SceneObject& parent, Container& container);
// Adds the copy to the original's parent, as the last child, wired by the parent's container.
SceneObject& Instantiate(const SceneObject& original);

// Returns just the copy, without a parent: neither wired nor active yet.
std::unique_ptr<SceneObject> CopyOf(const SceneObject& original);

// Calls `Construct` on every component of `object`, and of all objects below it, that isn't wired yet, even
// if it is already active.
void InjectAll(SceneObject& object, Container& container);

}  // namespace Engine
