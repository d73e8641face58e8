/*
 * Splits one stream of an index into an on/off stream for each toggle, and turns clicks back into
 * requests for an index.
 */
#include "game/editors/toggles/ToggleGroup.h"

#include "engine/flow/Operators.h"

namespace Quarro {

void ToggleGroup::Bind(const Stream<int>& state, const std::function<void(int)>& onClick) const {
    for (int i = 0; i < static_cast<int>(_toggles.size()); ++i) {
        // If the index goes from 0 to 2, toggle 0 gets false and toggle 2 gets true. Toggle 1 gets
        // nothing, as its value stays false. An index that matches no toggle, such as -1, turns
        // them all off.
        auto isOn = state | Select([i](int index) { return index == i; }) | DistinctUntilChanged();
        _toggles[static_cast<std::size_t>(i)]->Bind(isOn, [i, onClick](bool wantsOn) {
            // Clicking the toggle that is already on asks for false. That is ignored, so a click
            // can't leave the group without a choice.
            if (wantsOn) onClick(i);
        });
    }
}

}  // namespace Quarro
