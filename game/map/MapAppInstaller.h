#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// What the map gives to the whole game.
class MapAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
