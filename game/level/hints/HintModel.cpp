/*
 * Turns the list of active control hints into a stream of changes that starts with the hints
 * already active.
 */
#include "game/level/hints/HintModel.h"

#include "engine/flow/Operators.h"

namespace Quarro {

Stream<ControlHintChange> HintModel::CreateHintSequence() const {
    using Item = ListItem<ControlHintEnum>;
    auto asActive = Select([](const Item& item) { return ControlHintChange{item.Value, true}; });
    auto asInactive = Select([](const Item& item) { return ControlHintChange{item.Value, false}; });
    auto changes = Merge(ActiveControlHints.Added() | asActive, ActiveControlHints.Removed() | asInactive);
    return MakeStream<ControlHintChange>([this, changes](Held<Observer<ControlHintChange>> observer) {
        // A copy, so that an observer may change the list during the loop.
        std::vector<ControlHintEnum> active(ActiveControlHints.begin(), ActiveControlHints.end());
        for (ControlHintEnum hint : active) observer->Next({hint, true});
        // Attached after the loop, so the current hints arrive before later changes.
        changes.Attach(std::move(observer));
    });
}

}  // namespace Quarro
