#include "engine/ui/SpriteView.h"

#include "engine/graphics/SortingRoot.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(SpriteView);

void SpriteView::OnCreated() { _sortingRoot = &Object().Add<SortingRoot>(); }

void SpriteView::Draw(const UiPass& pass) {
    pass.Queue.BeginGroup(0, 0, FinalColor(pass));
    _sortingRoot->InnerScope.Draw({.Queue = pass.Queue, .ClipMask = pass.Mask});
    pass.Queue.EndGroup();
}

}  // namespace Engine
