/*
 * Finds stages by world or by their place in the playing order.
 */
#include "game/content/items/StagesDatabase.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(StagesDatabase, "Databases/StagesDatabase");

// Compares ids, not addresses, so another object with the same id matches too.
StagesDatabase::ItemPointer StagesDatabase::FindByWorld(const WorldItem& world) const {
    return First([&world](const StageItem& stage) {
        return std::ranges::any_of(stage.Worlds, [&world](const auto& stageWorld) {
            return stageWorld->ResourceId == world.ResourceId;
        });
    });
}

// `index` is negative for an unknown stage; without that test, -1 + 1 would give the first stage.
// Before the first stage, 0 - 1 wraps to a huge unsigned number, which the size test rejects.
StagesDatabase::ItemPointer StagesDatabase::Neighbour(int index, int step) const {
    auto neighbour = static_cast<std::size_t>(index + step);
    return index < 0 || neighbour >= Items.size() ? nullptr : Items[neighbour];
}

}  // namespace Quarro
