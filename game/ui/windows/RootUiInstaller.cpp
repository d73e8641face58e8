/*
 * Binds the window database settings, a `UiManager` factory and two models for the whole app. The
 * settings and the template come from the asset's fields. The factory lets each scene create its
 * own `UiManager` later, with the scene's container.
 */
#include "game/ui/windows/RootUiInstaller.h"

#include "engine/data/AssetType.h"
#include "engine/scene/BoundObject.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/events/UiEventsModel.h"

namespace Installers {

using namespace Quarro;

REGISTER_ASSET(RootUiInstaller, "Settings/RootUiInstaller");

// Keeps a share in the template, so that each call of `Create` can copy a `UiManager` from it
// using the container passed in.
class RootUiInstaller::UIManagerFactory : public UiManager::Factory {
public:
    explicit UIManagerFactory(std::shared_ptr<const Template> pattern) : _pattern(std::move(pattern)) {}
    UiManager& Create(Container& container) override { return CopyFactory<UiManager>(_pattern)(container); }

private:
    std::shared_ptr<const Template> _pattern;
};

void RootUiInstaller::Describe(Description<RootUiInstaller>& fields) {
    fields.Require("WindowsDatabaseSettings", &RootUiInstaller::_windowsDatabaseSettings)
        .Require("TouchUiManager", &RootUiInstaller::_touchUiManager);
}

void RootUiInstaller::InstallBindings(Container& container) const {
    // The lambda holds its own shared pointer, so the settings live at least as long as it does.
    container.Bind<WindowsDatabaseSettings>().From(
        [settings = _windowsDatabaseSettings](Container&) -> const WindowsDatabaseSettings& {
            return *settings;
        });
    // Offered under the base type, because the class itself is private here and `SceneUiInstaller`
    // asks for `UiManager::Factory`.
    container.Bind<UIManagerFactory>().As<UiManager::Factory>().NotAsItself().Own(
        std::make_unique<UIManagerFactory>(_touchUiManager));
    container.Bind<UiEventsModel>();
    container.Bind<ConfirmationDialogModel>();
}

}  // namespace Installers
