#pragma once

#include "game/app/scenes/SceneInstaller.h"

namespace Installers {

// What the scene at home offers to all in it.
class MainMenuInstaller : public ComponentOf<MainMenuInstaller, SceneInstaller> {
public:
    void InstallBindings(Container& container) override;
};

}  // namespace Installers
