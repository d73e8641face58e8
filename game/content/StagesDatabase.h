#pragma once

#include "game/content/StageItem.h"

#include <memory>
#include <vector>

namespace Quarro {

// All stages, in the order in which they are played. An asset; the game has one.
class StagesDatabase {
public:
    static void Describe(Description<StagesDatabase>& fields);
    static std::shared_ptr<const StagesDatabase> Instance();

    const std::vector<std::shared_ptr<StageItem>>& All() const { return _items; }
    // None if there are none.
    std::shared_ptr<StageItem> First() const { return _items.empty() ? nullptr : _items.front(); }

private:
    std::vector<std::shared_ptr<StageItem>> _items;
};

}  // namespace Quarro
