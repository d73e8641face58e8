/*
 * Compacts the list in place, so that slots emptied by `Remove` don't pile up from run to run.
 */
#include "engine/scene/UpdateList.h"

namespace Engine {

void UpdateList::CloseGaps() {
    std::size_t keptCount = 0;
    for (Component* component : _components) {
        if (!component) continue;
        // `Remove` finds a component by this index, so it must follow the move: [A, null, C]
        // becomes [A, C], and C's index goes from 2 to 1.
        component->_updateListIndices[_phase] = static_cast<std::uint32_t>(keptCount);
        _components[keptCount++] = component;
    }
    _components.resize(keptCount);
    _gaps = 0;
}

}  // namespace Engine
