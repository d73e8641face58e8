#include "game/app/AppInstaller.h"

#include "engine/data/AssetType.h"
#include "engine/scene/BoundObject.h"
#include "game/app/App.h"
#include "game/app/TimeManagerModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/scenes/GameManager.h"
#include "game/content/catalogs/CatalogProvider.h"
#include "game/map/ProgressManager.h"
#include "game/meta/SocialManager.h"
#include "game/meta/TutorialManager.h"
#include "game/story/CutsceneManager.h"
#include "game/story/VideoManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/SettingsManager.h"
#include "game/ui/ShutterManager.h"

namespace Installers {

using namespace Quarro;

REGISTER_ASSET(AppInstaller, "Settings/AppInstaller");

void AppInstaller::Describe(Description<AppInstaller>& fields) {
    fields.Add("ShutterManager", &AppInstaller::_shutterManager)
        .Add("AudioManager", &AppInstaller::_audioManager)
        .Add("AddressableScenes", &AppInstaller::_addressableScenes);
}

void AppInstaller::InstallBindings(Container& container) const {
    container.Bind<AppModel>().To(App::Model());
    container.Bind<std::vector<SceneAddress>>().From(
        [this](Container&) -> const std::vector<SceneAddress>& { return _addressableScenes; });
    container.Bind<ProgressManager>();
    container.Bind<GameManager>().AtStart();
    container.Bind<AudioManager>()
        .As<IAudio>()
        .Hidden()
        .From(OnCopyOf<AudioManager>(_audioManager))
        .AtStart();
    container.Bind<Scenes::Model::CrossSceneDataHolder>().AtStart();
    container.Bind<ShutterModel>();
    container.Bind<ShutterManager>().From(OnCopyOf<ShutterManager>(_shutterManager)).AtStart();
    container.Bind<TimeTools::TimeManagerModel>().AtStart();
    container.Bind<SettingsManager>().AtStart();
    container.Bind<SettingsManager::CommonSettings>().From(
        [](Container& c) -> SettingsManager::CommonSettings& {
            return c.Get<SettingsManager>().GetCommonSettingsAsync();
        });
    container.Bind<CatalogProvider>()
        .As<ICatalogProvider>()
        .As<IReadonlyCatalogProvider>()
        .Hidden()
        .AtStart();
    container.Bind<TutorialManager>().AtStart();
    container.Bind<SocialManager>().As<ISocialManager>().Hidden();
    container.Bind<VideoManager>().As<IVideoManager>().Hidden();
    container.Bind<CutsceneManager>().As<ICutsceneManager>().Hidden();
}

}  // namespace Installers
