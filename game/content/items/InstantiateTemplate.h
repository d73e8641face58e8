#pragma once

#include "engine/data/AssetField.h"
#include "game/Namespaces.h"

namespace Engine {
class Container;
class SceneObject;
class Template;
}  // namespace Engine

namespace Quarro {

// Creates an object from a template, as a child of `parent`. Null if there is no template, or if loading it
// fails, which is logged.
SceneObject* InstantiateTemplate(const AssetRef<Template>& templateRef, SceneObject& parent,
                                 Container& container);

}  // namespace Quarro
