#pragma once

#include "engine/scene/Installer.h"
#include "game/ui/windows/UiManager.h"
#include "game/ui/windows/WindowsDatabaseSettings.h"

namespace Installers {

// Gives a scene its windows. Each scene needs one, or it never counts as loaded.
class SceneUiInstaller : public ComponentOf<SceneUiInstaller, Installer> {
public:
    static void Describe(Description<SceneUiInstaller>& fields);
    void InstallBindings(Container& container) override;

private:
    Quarro::WindowsDatabaseTypeEnum _windowsDatabaseType = Quarro::WindowsDatabaseTypeEnum::Main;
    // A manager placed in the scene, instead of the game's usual one.
    Ref<Quarro::UiManager> _sceneUiManagerOverride;
    // Created with the scene, before it is shown. All others are created when first asked for.
    std::vector<std::string> _preloadWindows;
};

}  // namespace Installers
