#include "game/app/program/LoadingScene.h"

#include "engine/data/Assets.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "game/app/StreamOperators.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StagesDatabase.h"
#include "game/map/progress/ProgressManager.h"
#include "game/map/scene/PortalStoryProgress.h"
#include "game/meta/engagement/ISocialManager.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

#include <algorithm>
#include <cmath>

namespace Quarro::Scenes {

REGISTER_COMPONENT(LoadingScene);

void LoadingScene::Describe(Description<LoadingScene>& fields) {
    fields.Add("DependencyDownloadList", &LoadingScene::_dependencyDownloadList)
        .Require("ProgressBg", &LoadingScene::_progressBg)
        .Require("ProgressFg", &LoadingScene::_progressFg);
}

void LoadingScene::Construct(AppModel& app, Model::CrossSceneDataHolder& dataHolder, ISocialManager& social,
                             IReadonlyCatalogProvider& catalogProvider, ProgressManager& progress,
                             PortalStoryProgress& portalStory,
                             const RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                             TutorialSettingsPromise& tutorial, AccountSettingsPromise& account) {
    UntilDestroyed.Run(
        Load(app, dataHolder, social, catalogProvider, progress, portalStory, variables, tutorial, account),
        "starting the game");
}

// Returns the stage where the player continues: the last unlocked one, or the first if all are locked. But he
// doesn't leave an earlier stage before he has seen its ending. Stages without a map are ignored; if no stage
// has a map, returns null.
static Task<std::shared_ptr<const StageItem>> FindStageToContinue(ProgressManager* progress,
                                                                  const PortalStoryProgress* portalStory,
                                                                  std::shared_ptr<ILevelCatalog> catalog) {
    std::shared_ptr<const StagesDatabase> stages = StagesDatabase::Instance();
    std::shared_ptr<const StageItem> stageToContinue;
    for (const std::shared_ptr<const StageItem>& stage : stages->All()) {
        const ILevelCatalog::MapPointer mapData = co_await catalog->LoadMapAsync(stage->ResourceId, true);
        if (!mapData) continue;
        ProgressManager::MapProgressProperty map = co_await progress->GetMapAsync(catalog, stage);
        const bool isLocked = map.Value() && !map.Value()->IsUnlocked.Value();
        if (!isLocked || !stageToContinue) stageToContinue = stage;
        if (isLocked) break;
        if (map.Value() && co_await portalStory->IsStageEndDueAsync(map.Value())) break;
    }
    co_return stageToContinue;
}

// Returns whether the player has won any level. If his settings are lost, this shows that he has been through
// the tutorial.
static Task<bool> HasWonLevels(ProgressManager* progress, std::shared_ptr<ILevelCatalog> catalog) {
    const std::vector<ProgressManager::MapProgressProperty> maps =
        co_await progress->GetAllMapsAsync(catalog);
    co_return std::ranges::any_of(maps, [](const ProgressManager::MapProgressProperty& map) {
        return map.Value() && std::ranges::any_of(map.Value()->Levels,
                                                  [](const auto& level) { return level.Value.Completed(); });
    });
}

Task<> LoadingScene::Load(AppModel& app, Model::CrossSceneDataHolder& dataHolder, ISocialManager& social,
                          IReadonlyCatalogProvider& catalogProvider, ProgressManager& progress,
                          PortalStoryProgress& portalStory,
                          const RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                          TutorialSettingsPromise tutorial, AccountSettingsPromise account) {
    co_await Yield();
    GetModel().SceneLoaded.Set(true);
    co_await First(app.State | Where([](AppStateEnum state) { return state == AppStateEnum::Initialized; }));

    Task<bool> signInTask = social.Authenticate();
    co_await DownloadDependenciesAsync(variables.WaitForSceneVariables());
    co_await signInTask.WhenDone();

    std::shared_ptr<ILevelCatalog> catalog = co_await First(catalogProvider.Production() | WhereNotNull());
    const std::shared_ptr<const StageItem> stage =
        co_await FindStageToContinue(&progress, &portalStory, catalog);
    if (stage) dataHolder.Stage = stage;
    TutorialSettingsModel* tutorialSettings = co_await tutorial;
    if (std::exchange(tutorialSettings->IsPlayerHistoryUnknown, false)) {
        const bool isReturning = co_await HasWonLevels(&progress, catalog);
        if (isReturning) tutorialSettings->TutorialCompleted.Set(true);
    }
    // Wait until the player has accepted the policy. Usually `PolicyPopup` holds up the progress bar, because
    // it pauses the game. But if frames are slow, the bar can be full before the popup opens.
    AccountSettingsModel* accountSettings = co_await account;
    while (!accountSettings->PolicyAccepted.Value()) co_await Yield();
    co_await LoadInitialGameScene(dataHolder, catalog);
}

Task<> LoadingScene::DownloadDependenciesAsync(Task<> sceneVariables) {
    // All content ships with the game, so nothing is downloaded. The templates are only loaded, and stay
    // loaded until the next scene uses them.
    float loaded = 0;
    Task<> loadTask = LoadDependencies(&loaded);
    float elapsedSeconds = 0;
    while (elapsedSeconds < MinSeconds) {
        elapsedSeconds += Clocks::Current().Delta();
        _percent = ProgressAfterMinSeconds * std::min(elapsedSeconds / MinSeconds, 1.0f);
        co_await Yield();
    }
    while (!loadTask.IsDone() || !sceneVariables.IsDone()) {
        _percent = std::max(_percent, ProgressAfterMinSeconds + (1 - ProgressAfterMinSeconds) * loaded);
        co_await Yield();
    }
    _percent = 1;
    // The bar should look full before the shutter covers it.
    while (_progressBg && _progressFg && _filledFraction < 0.98f) co_await Yield();
}

Task<> LoadingScene::LoadDependencies(float* loaded) {
    for (const std::string& address : _dependencyDownloadList) {
        co_await Yield();
        // A template that can't be loaded is logged here, and again when a scene needs it.
        Assets::Current().TryLoad<Template>(address);
        *loaded += 1 / static_cast<float>(_dependencyDownloadList.size());
    }
}

void LoadingScene::OnFrame() {
    // Eases towards the real progress, so that jumps don't show.
    constexpr float EaseRate = 20;
    if (!_progressBg || !_progressFg) return;
    _filledFraction += (_percent - _filledFraction) * (1 - std::exp(-EaseRate * Clocks::Current().Delta()));
    Vector2 fullSize = _progressBg->Size();
    _progressFg->SetSizeDelta({fullSize.X * _filledFraction, fullSize.Y});
}

}  // namespace Quarro::Scenes
