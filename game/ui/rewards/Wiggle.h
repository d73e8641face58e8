#pragma once

#include "engine/animation/Tween.h"
#include "game/Namespaces.h"

namespace Engine {
class SceneObject;
}

// Makes objects that can be chosen catch the eye: they swing to and fro and come to rest.
namespace Quarro::Wiggle {

// For objects that appear, each after a slightly different delay.
Tween Appear(SceneObject& object);
// For objects that are tapped.
Tween Click(SceneObject& object);

}  // namespace Quarro::Wiggle
