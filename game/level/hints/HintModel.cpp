#include "game/level/hints/HintModel.h"

#include "engine/flow/Operators.h"

namespace Quarro {

Stream<ControlHintChange> HintModel::CreateHintSequence() const {
    using Item = ListItem<ControlHintEnum>;
    auto begins = Select([](const Item& item) { return ControlHintChange{item.Value, true}; });
    auto ends = Select([](const Item& item) { return ControlHintChange{item.Value, false}; });
    auto changes = Merge(ActiveControlHints.Added() | begins, ActiveControlHints.Removed() | ends);
    return StreamOf<ControlHintChange>([this, changes](Held<Observer<ControlHintChange>> below) {
        std::vector<ControlHintEnum> active(ActiveControlHints.begin(), ActiveControlHints.end());
        for (ControlHintEnum hint : active) below->Next({hint, true});
        changes.Attach(std::move(below));
    });
}

}  // namespace Quarro
