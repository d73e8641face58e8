/*
 * Goes through the built levels and keeps the one with the latest date, which is the later of its
 * opening and its last play. Levels that are missing, or have no known progress, are passed over.
 */
#include "game/map/navigation/LatestLevel.h"

#include "game/map/builder/MapBuilderModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/progress/ProgressModel.h"

#include <algorithm>

namespace Quarro {

Ref<MapLevelObject> FindLatestLevel(const MapBuilderModel& builder, const ProgressModel& progress) {
    Ref<MapLevelObject> latest;
    DateTime latestDate;
    for (const auto& [id, level] : builder.Levels()) {
        auto levelProgress = progress.GetLevelProgress(id, true);
        if (!levelProgress || levelProgress->State == LevelProgressStateEnum::Unknown ||
            progress.IsLevelMissing(id))
            continue;
        DateTime date = std::max(levelProgress->Opened, levelProgress->LastPlay);
        // Equal dates go on, so of two such levels the one visited later wins.
        if (date < latestDate) continue;
        latest = level;
        latestDate = date;
    }
    return latest;
}

}  // namespace Quarro
