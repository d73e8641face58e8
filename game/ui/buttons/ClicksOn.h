#pragma once

#include "engine/flow/Stream.h"
#include "game/Namespaces.h"

namespace Engine {
class SceneObject;
}

namespace Quarro {

// Emits when the button on the object is clicked, or when the switch on it changes.
Stream<Unit> ClicksOn(const SceneObject& object);

}  // namespace Quarro
