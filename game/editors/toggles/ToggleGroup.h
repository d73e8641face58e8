#pragma once

#include "game/editors/toggles/ToggleButton.h"

#include <vector>

namespace Quarro {

// Toggles of which only one is on at a time: the one whose index is the bound state. Clicking a different
// toggle requests its index.
class ToggleGroup {
public:
    void Add(ToggleButton& toggle) { _toggles.push_back(toggle); }
    // Binds the toggles that have been added. The group itself isn't needed afterwards.
    void Bind(const Stream<int>& state, const std::function<void(int)>& onClick) const;

private:
    std::vector<Ref<ToggleButton>> _toggles;
};

}  // namespace Quarro
