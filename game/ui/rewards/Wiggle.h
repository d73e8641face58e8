#pragma once

#include "engine/animation/Tween.h"
#include "game/Namespaces.h"

namespace Engine {
class SceneObject;
}

// How things that can be chosen catch the eye: they swing to and fro and come to rest.
namespace Quarro::Wiggle {

// For things that appear, each with a slightly different delay.
Tween Appear(SceneObject& object);
// For things that are touched.
Tween Click(SceneObject& object);

}  // namespace Quarro::Wiggle
