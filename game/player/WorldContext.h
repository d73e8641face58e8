#pragma once

#include "engine/flow/Property.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

namespace Quarro {

// The objects around Pelko in the current fixed step: below, beside and above him. Set by the
// `WorldContextScanner`. Null where there is nothing.
class WorldContext {
public:
    // The object under his feet. If there are several, the leftmost.
    Property<Ref<SceneObject>> Ground;
    // The object under the middle of his feet: the one he would dig.
    Property<Ref<SceneObject>> GroundCenter;
    // The objects beside him, close enough to lean on.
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
