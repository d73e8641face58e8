#pragma once

#include "engine/ui/UiRect.h"
#include "game/app/scenes/BaseScene.h"
#include "game/ui/settings/AccountSettingsModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

#include <string>
#include <vector>

namespace Quarro {
class IReadonlyCatalogProvider;
class ISocialManager;
class PortalStoryProgress;
class ProgressManager;
}  // namespace Quarro
namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro::Scenes {

// Gets everything ready behind a progress bar, then leads the player to where he left off.
class LoadingScene : public ComponentOf<LoadingScene, BaseScene> {
public:
    // The bar moves for at least this long, so that the player sees it move.
    static constexpr float MinSeconds = 0.8f;
    // The share of the bar that is filled in that time.
    static constexpr float ProgressAfterMinSeconds = 0.3f;

    static void Describe(Description<LoadingScene>& fields);

    GameSceneEnum SceneType() const override { return GameSceneEnum::LoadingScene; }

    void Construct(AppModel& app, Model::CrossSceneDataHolder& dataHolder, ISocialManager& social,
                   IReadonlyCatalogProvider& catalogProvider, ProgressManager& progress,
                   PortalStoryProgress& portalStory,
                   const RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                   TutorialSettingsPromise& tutorial, AccountSettingsPromise& account);

    void OnFrame() override;

private:
    Task<> Load(AppModel& app, Model::CrossSceneDataHolder& dataHolder, ISocialManager& social,
                IReadonlyCatalogProvider& catalogProvider, ProgressManager& progress,
                PortalStoryProgress& portalStory,
                const RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                TutorialSettingsPromise tutorial, AccountSettingsPromise account);
    Task<> DownloadDependenciesAsync(Task<> sceneVariables);
    Task<> LoadDependencies(float* loaded);

    // Templates that the next scene needs, loaded behind the progress bar so that the scene opens sooner.
    std::vector<std::string> _dependencyDownloadList;
    Ref<UiRect> _progressBg;
    Ref<UiRect> _progressFg;
    // The progress of loading, from 0 to 1. Never decreases.
    float _percent = 0;
    // The share of the bar that is filled. Follows the progress smoothly.
    float _filledFraction = 0;
};

}  // namespace Quarro::Scenes
