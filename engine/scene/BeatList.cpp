/*
 * Closes the gaps in a component list in place, keeping its order and correcting each component's
 * stored index.
 */
#include "engine/scene/BeatList.h"

namespace Engine {

void BeatList::CloseGaps() {
    std::size_t kept = 0;
    for (Component* component : _components) {
        if (!component) continue;
        component->_beatIndices[_beat] = static_cast<std::uint32_t>(kept);
        _components[kept++] = component;
    }
    _components.resize(kept);
    _gaps = 0;
}

}  // namespace Engine
