#pragma once

#include "engine/scene/Installer.h"
#include "game/Namespaces.h"

namespace Installers {

// Gives a scene its windows. Each scene needs one, or it never counts as loaded.
class SceneUiInstaller : public ComponentOf<SceneUiInstaller, Installer> {
public:
    void InstallBindings(Container& container) override;
};

}  // namespace Installers
