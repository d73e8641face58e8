#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds everything the player owns, app-wide.
class EconomyInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
