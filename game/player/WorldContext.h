#pragma once

#include "engine/flow/Property.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

namespace Quarro {

// What is around Pelko in the current fixed step: what he stands on, leans against and has above him. Filled
// in by the `WorldContextScanner`.
class WorldContext {
public:
    // What is under any part of his feet.
    Property<Ref<SceneObject>> Ground;
    // What is under the middle of his feet: this is what he would dig.
    Property<Ref<SceneObject>> GroundCenter;
    // Beside him, close enough to lean on.
    Property<Ref<SceneObject>> Left;
    Property<Ref<SceneObject>> Right;
    Property<bool> IsGround;
    Property<Ref<SceneObject>> Top;
    Property<Ref<SceneObject>> TopLeft;
    Property<Ref<SceneObject>> TopRight;
    bool IsGroundCenter = false;
    bool IsLeft = false;
    bool IsRight = false;
};

using IWorldContext = const WorldContext;

}  // namespace Quarro
