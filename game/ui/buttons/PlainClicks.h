#pragma once

#include "engine/flow/Stream.h"
#include "game/Namespaces.h"

namespace Engine {
class SceneObject;
}

namespace Quarro {

// The clicks of the button on an object, and the changes of the switch there.
Stream<Unit> PlainClicks(const SceneObject& object);

}  // namespace Quarro
