#pragma once

#include "engine/flow/Task.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/map/MapProgressModel.h"

#include <memory>

namespace Quarro {

class StageItem;

// Stands in for the one that keeps the progress records: every stage is open.
class ProgressManager {
public:
    using MapProgress = ReadOnlyProperty<Held<MapProgressModel>>;

    // Waits for saved data to be readable. A stage may have no model.
    virtual Task<MapProgress> GetMapAsync(std::shared_ptr<ILevelCatalog>, std::shared_ptr<const StageItem>) {
        co_return MapProgress(MakeHeld<MapProgressModel>(true));
    }
    virtual ~ProgressManager() = default;
};

}  // namespace Quarro
