#include "game/ui/UiAppInstaller.h"

#include "engine/scene/BoundObject.h"
#include "game/ui/AudioManager.h"
#include "game/ui/SettingsManager.h"
#include "game/ui/ShutterManager.h"

namespace Installers {

using namespace Quarro;

void UiAppInstaller::InstallBindings(Container& container, const std::shared_ptr<Template>& audio,
                                     const std::shared_ptr<Template>& shutter) {
    container.Bind<AudioManager>().As<IAudio>().Hidden().From(OnCopyOf<AudioManager>(audio)).AtStart();
    container.Bind<ShutterModel>();
    container.Bind<ShutterManager>().From(OnCopyOf<ShutterManager>(shutter)).AtStart();
    container.Bind<SettingsManager>().AtStart();
    container.Bind<SettingsManager::CommonSettings>().From(
        [](Container& c) -> SettingsManager::CommonSettings& {
            return c.Get<SettingsManager>().GetCommonSettingsAsync();
        });
}

}  // namespace Installers
