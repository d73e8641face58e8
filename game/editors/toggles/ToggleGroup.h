#pragma once

#include "game/editors/toggles/ToggleButton.h"

#include <vector>

namespace Quarro {

// Toggles that choose one number: the toggle with that index is on. Clicking another one requests its index.
class ToggleGroup {
public:
    void Add(ToggleButton& toggle) { _toggles.push_back(toggle); }
    void Bind(const Stream<int>& state, const std::function<void(int)>& onClick) const;

private:
    std::vector<Ref<ToggleButton>> _toggles;
};

}  // namespace Quarro
