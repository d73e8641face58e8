#pragma once

#include <memory>

namespace Engine {

class Container;
class SceneObject;

// Copies an object and everything below it, with the current values of all fields that are listed in
// `Describe`. References between the copied objects lead to the copies. The copy becomes the last child of
// `parent`, and `container` wires it.
SceneObject& Instantiate(const SceneObject& original, SceneObject& parent, Container& container);
// Adds the copy to the original's own parent, whose container wires it. `original` must have a parent.
SceneObject& Instantiate(const SceneObject& original);

// Returns just the copy, without a parent: neither wired nor active yet.
std::unique_ptr<SceneObject> CopyOf(const SceneObject& original);

// Wires `object` and everything below it: calls `Construct` on each component that hasn't been wired yet. The
// components may already be active.
void WireAll(SceneObject& object, Container& container);

}  // namespace Engine
