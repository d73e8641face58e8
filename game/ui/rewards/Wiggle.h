#pragma once

#include "engine/animation/Tween.h"
#include "game/Namespaces.h"

namespace Engine {
class SceneObject;
}

// How things that can be chosen catch the eye: they swing around and come to rest.
namespace Quarro::Wiggle {

// When they appear, each a little later or earlier than the others.
Tween Appear(SceneObject& object);
// When they are touched.
Tween Click(SceneObject& object);

}  // namespace Quarro::Wiggle
