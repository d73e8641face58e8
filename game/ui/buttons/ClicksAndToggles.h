#pragma once

#include "engine/flow/Stream.h"
#include "game/Namespaces.h"

namespace Engine {
class SceneObject;
}

namespace Quarro {

// Emits when the object's button is clicked or its toggle changes, even if code changed the toggle.
Stream<Unit> ClicksAndToggles(const SceneObject& object);

}  // namespace Quarro
