#pragma once

#include "game/app/scenes/SceneInstaller.h"

namespace Installers {

// The bindings of the home scene.
class MainMenuInstaller : public ComponentOf<MainMenuInstaller, SceneInstaller> {
public:
    void InstallBindings(Container& container) override;
};

}  // namespace Installers
