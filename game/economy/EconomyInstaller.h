#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// What the player owns, for the whole run.
class EconomyInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
