#pragma once

#include "engine/graphics/Camera.h"
#include "engine/scene/Installer.h"
#include "game/Namespaces.h"

namespace Installers {

// Binds a scene's camera, and stores it in the game's `CamerasModel`.
class CameraInstaller : public ComponentOf<CameraInstaller, Installer> {
public:
    static void Describe(Description<CameraInstaller>& fields);

    Ref<Camera> WorldCamera;

    void InstallBindings(Container& container) override;
};

}  // namespace Installers
