#pragma once

#include "engine/animation/Tween.h"
#include "game/Namespaces.h"

namespace Engine {
class SceneObject;
}

// Swings an object to and fro until it comes to rest, to draw attention to something that can be chosen.
namespace Quarro::WiggleOn {

// For an object that has just appeared. Starts after a short random delay.
Tween Appear(SceneObject& object);
// For an object that was tapped.
Tween Click(SceneObject& object);

}  // namespace Quarro::WiggleOn
