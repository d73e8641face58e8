#pragma once

#include "game/editors/toggles/ToggleButton.h"

#include <vector>

namespace Quarro {

// Toggles for one number: the one at its place is on, and a click on another asks for that one's place.
class ToggleGroup {
public:
    void Add(ToggleButton& toggle) { _toggles.push_back(toggle); }
    void Bind(const Stream<int>& state, const std::function<void(int)>& onClick) const;

private:
    std::vector<Ref<ToggleButton>> _toggles;
};

}  // namespace Quarro
