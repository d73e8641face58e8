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

// The deals on a map: the player pays or is paid, and his progress on the map changes. `FinishRuin` ends a
// dig early, `TakeRuin` collects its reward.
NAMED_ENUM(MapDealEnum, StartRuin, FinishRuin, TakeRuin, SkipLevel)

// Makes sure that the player gets what he paid for, and no reward twice, even if the game is killed between
// the payment and the change in his progress. Until that change is saved, the inventory keeps a note of the
// deal (see `InventoryManager::OpenDeal`).
class MapDeals {
public:
    void Construct(InventoryManager& inventory, ProgressModel& progress);

    // Changes the player's progress in the ruin or level with this id, and saves it. Call this right after
    // the payment, without waiting for anything in between.
    void Close(MapDealEnum deal, const std::string& id);

private:
    // Finishes deals that were still open when the game last ended.
    Task<> FinishOpenDeals(Held<MapProgressModel> map);
    void Apply(MapProgressModel& map, MapDealEnum deal, const std::string& id) const;

    InventoryManager* _inventory = nullptr;
    ProgressModel* _progress = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
