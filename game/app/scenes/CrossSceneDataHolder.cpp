#include "game/app/scenes/CrossSceneDataHolder.h"

#include "engine/flow/Clocks.h"
#include "game/content/items/StageItem.h"

namespace Quarro::Scenes::Model {

CrossSceneDataHolder::CrossSceneDataHolder() {
    SwapLevelData.Subscribe([this](const auto& level) { LevelData = level; }).AddTo(_disposables);
}

Task<bool> CrossSceneDataHolder::LoadStageMap(std::shared_ptr<ILevelCatalog> catalog,
                                              std::shared_ptr<const StageItem> stage) {
    if (!catalog || !stage) co_return false;
    ILevelCatalog::MapPointer map = co_await catalog->LoadMapAsync(stage->ResourceId, true);
    if (!map || !map->Stage()) co_return false;
    Catalog = std::move(catalog);
    Stage = std::move(stage);
    MapData = std::move(map);
    co_return true;
}

template <class T>
static Task<T> WaitFor(const T& field, CancellationToken cancellationToken) {
    const T* value = &field;
    while (!*value) {
        co_await Yield();
        if (cancellationToken.IsCancelled()) co_return T();
    }
    co_return *value;
}

Task<std::shared_ptr<ILevelCatalog>> GetCatalogAsync(const CrossSceneDataHolder& dataHolder,
                                                     CancellationToken cancellationToken) {
    return WaitFor(dataHolder.Catalog, std::move(cancellationToken));
}

Task<std::shared_ptr<const StageItem>> GetStageAsync(const CrossSceneDataHolder& dataHolder,
                                                     CancellationToken cancellationToken) {
    return WaitFor(dataHolder.Stage, std::move(cancellationToken));
}

Task<std::shared_ptr<const Quarro::MapData>> GetMapDataAsync(const CrossSceneDataHolder& dataHolder,
                                                             CancellationToken cancellationToken) {
    return WaitFor(dataHolder.MapData, std::move(cancellationToken));
}

}  // namespace Quarro::Scenes::Model
