#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

class InventoryManager;
class MapProgressModel;
class ProgressModel;

// What the player pays for on a map, or is paid for. Each changes his progress there.
NAMED_ENUM(MapDealEnum, StartRuin, FinishRuin, TakeRuin, SkipLevel)

// Keeps the payment and the progress together, even if the game is killed between the two.
class MapDeals {
public:
    void Construct(InventoryManager& inventory, ProgressModel& progress);

    // Call it in the same step as the payment. `id` is the ruin's or the level's.
    void Close(MapDealEnum deal, const std::string& id);

private:
    // Finishes what had been paid for when the game ended.
    Task<> FinishOld(Held<MapProgressModel> map);
    void Apply(MapProgressModel& map, MapDealEnum deal, const std::string& id) const;

    InventoryManager* _inventory = nullptr;
    ProgressModel* _progress = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
