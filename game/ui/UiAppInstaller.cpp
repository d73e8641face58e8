/*
 * Registers the app-wide UI services in one container, with the managers and reporters started
 * unasked. The three settings promises have no binding of their own data: each is fetched through
 * the SettingsManager bound here.
 */
#include "game/ui/UiAppInstaller.h"

#include "engine/scene/BoundObject.h"
#include "game/ui/confirmation/StorageNotice.h"
#include "game/ui/debug/DebugConsole.h"
#include "game/ui/settings/AudioSettingsBinder.h"
#include "game/ui/settings/GeneralAnalyticsReporter.h"
#include "game/ui/settings/SettingsManager.h"
#include "game/ui/shutters/ShutterManager.h"

namespace Installers {

using namespace Quarro;

void UiAppInstaller::InstallBindings(Container& container, const std::shared_ptr<Template>& shutterTemplate) {
    container.Bind<ShutterModel>();
    // Made from the passed template, not constructed bare like the services below.
    container.Bind<ShutterManager>().From(CopyFactory<ShutterManager>(shutterTemplate)).AtStart();
    container.Bind<SettingsManager>().AtStart();
    container.Bind<AudioSettingsBinder>().AtStart();
    container.Bind<Corvane::Analytics::GeneralAnalyticsReporter>().AtStart();
    container.Bind<DebugConsole>().AtStart();
    container.Bind<StorageNotice>().AtStart();
    // The lambda looks the manager up when it runs, so users of a promise needn't know the
    // manager.
    container.Bind<SettingsPromise>().From(
        [](Container& c) { return c.Get<SettingsManager>().GetCommonSettingsAsync(); });
    container.Bind<AccountSettingsPromise>().From(
        [](Container& c) { return c.Get<SettingsManager>().GetAccountSettingsAsync(); });
    container.Bind<TutorialSettingsPromise>().From(
        [](Container& c) { return c.Get<SettingsManager>().GetTutorialSettingsAsync(); });
}

}  // namespace Installers
