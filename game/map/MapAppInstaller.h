#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the map's app-wide services.
class MapAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
