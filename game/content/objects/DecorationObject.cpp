#include "game/content/objects/DecorationObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/FallingDecoration.h"

namespace Quarro {

REGISTER_COMPONENT(DecorationObject);

void DecorationObject::LoseGround() {
    bool canFall = false;
    auto loosen = [&canFall](FallingDecoration& part) {
        canFall = true;
        part.Loosen();
    };
    if (_isSimulating) Object().ForEach<FallingDecoration>(false, loosen);
    if (!canFall) ConfigurableSceneObject::LoseGround();
}

}  // namespace Quarro
