#include "game/home/ProductionCatalogRestorer.h"

#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/map/progress/ProgressModel.h"

namespace Quarro {

void ProductionCatalogRestorer::Construct(Scenes::Model::CrossSceneDataHolder& dataHolder,
                                          IReadonlyCatalogProvider& catalogs, ProgressModel& progress) {
    std::shared_ptr<ILevelCatalog> production = catalogs.Production().Value();
    // Right after the game has started, the catalog may not be known yet. There is nothing to restore then:
    // the player can't have opened a different one.
    if (!production) return;
    dataHolder.Catalog = std::move(production);
    _disposables.Run(LoadProgress(dataHolder, progress), "loading progress for the home scene");
}

Task<> ProductionCatalogRestorer::LoadProgress(Scenes::Model::CrossSceneDataHolder& dataHolder,
                                               ProgressModel& progress) {
    const bool hasMap = co_await dataHolder.LoadStageMap(dataHolder.Catalog, dataHolder.Stage);
    if (hasMap) co_await progress.LoadMapAsync(dataHolder.MapData);
}

}  // namespace Quarro
