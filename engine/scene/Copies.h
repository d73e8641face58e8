#pragma once

#include <memory>

namespace Engine {

class Container;
class SceneObject;

// Copies a live object with all below it, as its template would make it with the values that its described
// fields have now. References among the copied objects lead to the copies.
SceneObject& Instantiate(const SceneObject& original, SceneObject& parent, Container& container);
// Beside the original, wired from the same container.
SceneObject& Instantiate(const SceneObject& original);

// The copy alone, without a parent: not wired, and not alive yet.
std::unique_ptr<SceneObject> CopyOf(const SceneObject& original);

// Calls `Construct` on every component here and below that was not wired before, also if it lives already.
void InjectAll(SceneObject& object, Container& container);

}  // namespace Engine
