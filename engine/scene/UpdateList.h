#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace Engine {

// The active components that override the hook of one `UpdatePhase`, in the order in which they were enabled.
class UpdateList {
public:
    explicit UpdateList(UpdatePhase phase) : _phase(static_cast<int>(phase)) {}

    void Add(Component& component) {
        component._updateListIndices[_phase] = static_cast<std::uint32_t>(_components.size());
        _components.push_back(&component);
    }
    // Safe during `Run`.
    void Remove(Component& component) {
        _components[component._updateListIndices[_phase]] = nullptr;
        ++_gaps;
    }
    // Calls `call` with each component in the list. Leaves out any that are added meanwhile, or removed
    // before their turn.
    template <class F>
    void Run(F&& call) {
        if (_gaps > 0) CloseGaps();
        for (std::size_t i = 0, count = _components.size(); i < count; ++i) {
            if (_components[i]) call(*_components[i]);
        }
    }

private:
    void CloseGaps();

    int _phase;
    std::vector<Component*> _components;
    std::size_t _gaps = 0;
};

}  // namespace Engine
