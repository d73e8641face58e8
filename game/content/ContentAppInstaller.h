#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// The catalogs of levels and maps, for the whole game.
class ContentAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
