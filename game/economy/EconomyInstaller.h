#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the inventory, the wallet and the shop, app-wide.
class EconomyInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
