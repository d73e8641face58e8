#include "game/map/scene/MapDeals.h"

#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/content/items/RuinItem.h"
#include "game/content/items/StageItem.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/map/progress/ProgressModel.h"

namespace Quarro {

void MapDeals::Construct(InventoryManager& inventory, ProgressModel& progress) {
    _inventory = &inventory;
    _progress = &progress;
    (progress.Stage() | WhereNotNull())
        .Subscribe([this](const Held<MapProgressModel>& map) {
            _disposables.Run(FinishOpenDeals(map), "finishing deals that were left open");
        })
        .AddTo(_disposables);
}

// Returns the name under which the deal is saved, such as "StartRuin garden-ruin-1".
static std::string NameOf(MapDealEnum deal, const std::string& id) { return EnumText(deal) + " " + id; }

void MapDeals::Close(MapDealEnum deal, const std::string& id) {
    std::string name = NameOf(deal, id);
    _inventory->OpenDeal(name);
    Apply(*_progress->Stage().Value(), deal, id);
    _inventory->FinishDeal(name, _progress->SaveNow());
}

void MapDeals::Apply(MapProgressModel& map, MapDealEnum deal, const std::string& id) const {
    if (deal == MapDealEnum::SkipLevel) {
        const LevelProgressData* record = map.Levels.Find(id);
        return map.MergeProgress(
            LevelProgressData::CreateCompleted(id, 0, 1, record && record->ItemsCompleted));
    }
    int duration = map.Stage->GetRuinItem(id)->Duration;
    map.MergeProgress(deal == MapDealEnum::StartRuin    ? RuinProgressData::CreateStarted(id, duration)
                      : deal == MapDealEnum::FinishRuin ? RuinProgressData::CreateFinished(id, duration)
                                                        : RuinProgressData::CreateCompleted(id, duration));
}

Task<> MapDeals::FinishOpenDeals(Held<MapProgressModel> map) {
    co_await _inventory->GetModelAsync();
    std::set<std::string> openDeals = _inventory->Deals();
    for (const std::string& name : openDeals) {
        std::size_t spaceIndex = name.find(' ');
        std::optional<MapDealEnum> deal = ParseEnum<MapDealEnum>(name.substr(0, spaceIndex));
        if (!deal) continue;
        std::string id = name.substr(spaceIndex + 1);
        // Deals on other stages wait until those are loaded.
        bool isOnThisMap = *deal == MapDealEnum::SkipLevel ? map->Levels.Contains(id)
                                                           : map->Stage->GetRuinItem(id) != nullptr;
        if (isOnThisMap) Close(*deal, id);
    }
}

}  // namespace Quarro
