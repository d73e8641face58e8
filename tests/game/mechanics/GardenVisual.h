#pragma once

#include "engine/data/Assets.h"
#include "game/content/items/WorldItem.h"

#include <algorithm>

namespace Quarro {

// Returns the item that says how an object looks in the garden, the first world.
inline std::shared_ptr<MechanicsVisualItem> GardenVisual(const MechanicsItem& item) {
    auto world = Assets::Current().Load<WorldItem>("worlds/Garden");
    return std::ranges::find_if(world->Mechanics,
                                [&](const WorldMechanics& entry) { return entry.Mechanics.get() == &item; })
        ->Asset.LoadOrThrow();
}

}  // namespace Quarro
