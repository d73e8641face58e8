#pragma once

#include "engine/data/AssetField.h"
#include "game/Namespaces.h"

namespace Engine {
class Container;
class SceneObject;
class Template;
}  // namespace Engine

namespace Quarro {

// A new object below the parent. Null if there is no template or it can't be loaded, which the log tells.
SceneObject* InstantiateTemplate(const AssetRef<Template>& from, SceneObject& parent, Container& container);

}  // namespace Quarro
