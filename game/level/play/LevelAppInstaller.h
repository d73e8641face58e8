#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds what levels provide for the whole game.
class LevelAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
