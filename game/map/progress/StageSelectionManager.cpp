#include "game/map/progress/StageSelectionManager.h"

#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StagesDatabase.h"
#include "game/map/progress/ProgressManager.h"

namespace Quarro {

void StageSelectionManager::Construct(Scenes::Model::CrossSceneDataHolder& dataHolder,
                                      ProgressManager& progress) {
    _model.SelectedStage.Set(dataHolder.Stage);
    for (const auto& stage : StagesDatabase::Instance()->All()) {
        Property<bool>& unlocked = _unlockedByStageId[stage->ResourceId];
        // The first stage is always open, even before its progress is loaded.
        unlocked.Set(_unlockedByStageId.size() == 1);
        _model.UnlockedState.emplace(stage->ResourceId, unlocked.AsReadOnly());
    }
    _disposables.Run(BindModel(dataHolder, progress), "looking up which stages are open");
}

Task<> StageSelectionManager::BindModel(Scenes::Model::CrossSceneDataHolder& dataHolder,
                                        ProgressManager& progress) {
    std::shared_ptr<ILevelCatalog> catalog = co_await GetCatalogAsync(dataHolder);
    std::vector<ProgressManager::MapProgressProperty> maps = co_await progress.GetAllMapsAsync(catalog);
    const auto& stages = StagesDatabase::Instance()->All();
    for (std::size_t i = 0; i < maps.size(); ++i) {
        Property<bool>& unlocked = _unlockedByStageId[stages[i]->ResourceId];
        (maps[i] | WhereNotNull() |
         Select([](const Held<MapProgressModel>& model) { return model->IsUnlocked.AsStream(); }) |
         SwitchLatest())
            .Subscribe([&unlocked, isFirst = i == 0](bool isOpen) { unlocked.Set(isOpen || isFirst); })
            .AddTo(_disposables);
    }
}

}  // namespace Quarro
