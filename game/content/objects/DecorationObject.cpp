/*
 * Lets the falling parts of a decoration drop when its ground goes; before play, or if there are
 * none, the base class destroys the object instead.
 */
#include "game/content/objects/DecorationObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/FallingDecoration.h"

namespace Quarro {

REGISTER_COMPONENT(DecorationObject);

void DecorationObject::OnGroundLost() {
    bool canFall = false;
    auto startFalling = [&canFall](FallingDecoration& part) {
        canFall = true;
        part.StartFalling();
    };
    if (_isSimulating) Object().ForEachBelow<FallingDecoration>(false, startFalling);
    if (!canFall) ConfigurableSceneObject::OnGroundLost();
}

}  // namespace Quarro
