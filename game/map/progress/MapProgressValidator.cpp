#include "game/map/progress/MapProgressValidator.h"

#include "game/content/items/StageItem.h"
#include "game/level/rewards/DropState.h"

namespace Quarro {

void RestartFutureDigs(MapProgressModel& progress) {
    const DateTime now = DateTime::UtcNow();
    std::vector<RuinProgressData> futureDigs;
    for (const auto& ruin : progress.Ruins) {
        if (ruin.Value.State == RuinProgressStateEnum::InProgress && ruin.Value.StartTime > now)
            futureDigs.push_back(ruin.Value);
    }
    for (RuinProgressData& ruin : futureDigs) {
        ruin.StartTime = now;
        progress.Ruins.Set(ruin.Id, ruin);
    }
}

Task<> MapProgressValidator::ValidateAsync(Held<MapProgressModel> progress,
                                           std::shared_ptr<const MapData> data,
                                           std::shared_ptr<ILevelCatalog> catalog) const {
    RestartFutureDigs(*progress);
    // A burrow for which no level has been chosen yet has an empty level id.
    progress->MissingLevels = {""};
    // Players may delete levels they have made. A missing level of the game's own is a fault.
    const bool logMissing = !CanWrite(catalog->Options());
    for (const std::string& id : data->Levels()) {
        ILevelCatalog::LevelPointer level = co_await catalog->LoadAsync(id, logMissing);
        if (!level) {
            progress->MissingLevels.insert(id);
            continue;
        }
        if (!progress->Levels.Contains(id)) progress->Levels.Set(id, LevelProgressData::CreateDefault(id));
        const ICollectionsToolset* collections = co_await _collectionsPromise;
        DropState drops;
        drops.Populate(*collections, *level, data->Stage()->GetCollectablesDatabase());
        LevelProgressData entry = *progress->Levels.Find(id);
        if (entry.Validate(drops.GetGoldData(false).CurrStars, drops.ItemsCompleted()))
            progress->Levels.Set(id, entry);
    }
    const StageItem& stage = *data->Stage();
    const PortalProgressData& portal = progress->Portal.Value();
    CurrencyLimitedAmount expectedProgress{stage.ArtifactCurrency, portal.Progress.Amount,
                                           stage.ArtifactPartsTotal};
    if (portal.Progress != expectedProgress) progress->Portal.Set(portal.WithProgress(expectedProgress));
}

}  // namespace Quarro
