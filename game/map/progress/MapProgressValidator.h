#pragma once

#include "engine/flow/Task.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/economy/collections/ICollectionsToolset.h"
#include "game/map/progress/MapProgressModel.h"

namespace Quarro {

// Corrects saved progress that no longer matches the map, or what the player has collected.
class MapProgressValidator {
public:
    void Construct(const ICollectionsToolsetProvider& collections) {
        _collectionsPromise = collections.GetToolsetAsync();
    }

    Task<> ValidateAsync(Held<MapProgressModel> progress, std::shared_ptr<const MapData> data,
                         std::shared_ptr<ILevelCatalog> catalog) const;

private:
    Promise<ICollectionsToolset*> _collectionsPromise;
};

// Restarts digs whose start time is in the future. That happens if the device's clock was ahead when a dig
// began, and has been corrected since. Without a restart, such a dig could take years.
void RestartFutureDigs(MapProgressModel& progress);

}  // namespace Quarro
