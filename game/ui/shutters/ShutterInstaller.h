#pragma once

#include "engine/scene/Installer.h"
#include "game/Namespaces.h"

#include <string>

namespace Installers {

// Gives a scene its shutters, by the names of their templates. An empty name means none.
class ShutterInstaller : public ComponentOf<ShutterInstaller, Installer> {
public:
    static void Describe(Description<ShutterInstaller>& fields);

    void InstallBindings(Container& container) override;

private:
    std::string _sceneShutter;
    std::string _internalShutter;
};

}  // namespace Installers
