#pragma once

#include "engine/scene/Installer.h"
#include "game/ui/windows/UiManager.h"
#include "game/ui/windows/WindowsDatabaseSettings.h"

namespace Installers {

// Gives a scene its windows. Scenes without windows need this installer too, since a scene only counts as
// loaded once its `UiManager` is ready.
class SceneUiInstaller : public ComponentOf<SceneUiInstaller, Installer> {
public:
    static void Describe(Description<SceneUiInstaller>& fields);
    void InstallBindings(Container& container) override;

private:
    Quarro::WindowsDatabaseTypeEnum _windowsDatabaseType = Quarro::WindowsDatabaseTypeEnum::Main;
    // A manager that is part of the scene. If null, one is created from the template that `RootUiInstaller`
    // names.
    Ref<Quarro::UiManager> _sceneUiManagerOverride;
    // The class names of windows to create before the scene is shown. All others are created when first asked
    // for.
    std::vector<std::string> _preloadWindows;
};

}  // namespace Installers
