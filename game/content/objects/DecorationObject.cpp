#include "game/content/objects/DecorationObject.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(DecorationObject);

void DecorationObject::LoseGround() {
    if (_isPlayed && OnFall.HasObservers())
        OnFall.Next();
    else
        ConfigurableSceneObject::LoseGround();
}

}  // namespace Quarro
