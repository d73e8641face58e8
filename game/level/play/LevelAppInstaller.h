#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the level services that exist once in the app, rather than once per scene.
class LevelAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
