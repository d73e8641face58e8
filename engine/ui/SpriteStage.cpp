#include "engine/ui/SpriteStage.h"

#include "engine/graphics/SortingRoot.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(SpriteStage);

void SpriteStage::OnCreated() { _root = &Object().Add<SortingRoot>(); }

void SpriteStage::Draw(const UiPass& pass) {
    pass.Queue.BeginGroup(0, 0, ColorIn(pass));
    _root->InnerScope.Draw({.Queue = pass.Queue, .ClipMask = pass.Mask});
    pass.Queue.EndGroup();
}

}  // namespace Engine
