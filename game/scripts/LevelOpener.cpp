#include "game/scripts/LevelOpener.h"

#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/scripts/ScriptRequests.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/scenes/GameManager.h"
#include "game/content/catalogs/CatalogSettings.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/level/rewards/LevelResultModel.h"

namespace Quarro {

void LevelOpener::Construct(World& world, GameManager& scenes,
                            Scenes::Model::CrossSceneDataHolder& dataHolder,
                            const IReadonlyCatalogProvider& catalogs, LevelResultModel& results) {
    _scenes = &scenes;
    _dataHolder = &dataHolder;
    _catalogs = &catalogs;
    _results = &results;
    world.System<ScriptRequests>()
        .Add("level",
             [this](std::string_view id) {
                 StartOpening(std::string(id));
                 return true;
             })
        .AddTo(_disposables);
}

Task<> LevelOpener::OpenLevel(std::string id) {
    std::shared_ptr<const LevelData> level = co_await LoadLevel(id);
    // The file may be damaged and lack a world.
    if (!level || !level->World()) {
        Log::Error("there is no level " + id);
        co_return;
    }
    _dataHolder->LevelData = level;
    _dataHolder->PreviousScene = GameSceneEnum::MapScene;
    _results->StartLevel(level->Meta);
    _scenes->EnqueueSceneLoad(GameSceneEnum::LevelScene);
}

Task<std::shared_ptr<const LevelData>> LevelOpener::LoadLevel(std::string id) const {
    if (auto level = Assets::Current().TryLoad<LevelData>("levels/" + id)) co_return level;
    std::vector<std::shared_ptr<ILevelCatalog>> catalogs{_catalogs->Production().Value(),
                                                         _catalogs->Local().Value()};
    auto settings = CatalogSettings::Instance();
    for (const auto* set : {&settings->TutorialSet, &settings->ProductionSet, &settings->DemoSet})
        catalogs.insert(catalogs.end(), set->begin(), set->end());
    for (const std::shared_ptr<ILevelCatalog>& catalog : catalogs) {
        if (!catalog) continue;
        if (auto level = co_await catalog->LoadAsync(id, false)) co_return level;
    }
    co_return nullptr;
}

}  // namespace Quarro
