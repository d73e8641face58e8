#pragma once

#include "engine/scene/Installer.h"
#include "game/app/scenes/BaseScene.h"

namespace Installers {

// Bindings shared by all scenes. A scene's own installer derives from this class, and its `InstallBindings`
// calls the base's first.
class SceneInstaller : public ComponentOf<SceneInstaller, Installer> {
public:
    static void Describe(Description<SceneInstaller>& fields);

    void InstallBindings(Container& container) override;

private:
    // The scene's controller.
    Ref<Quarro::Scenes::BaseScene> _scene;
};

}  // namespace Installers
