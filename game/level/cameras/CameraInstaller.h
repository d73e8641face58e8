#pragma once

#include "engine/graphics/Camera.h"
#include "engine/scene/Installer.h"
#include "game/Namespaces.h"

namespace Installers {

// Makes a scene's camera known to the game.
class CameraInstaller : public ComponentOf<CameraInstaller, Installer> {
public:
    static void Describe(Description<CameraInstaller>& fields);

    Ref<Camera> WorldCamera;

    void InstallBindings(Container& container) override;
};

}  // namespace Installers
