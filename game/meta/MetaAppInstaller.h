#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// What goes on beside the levels, for the whole game.
class MetaAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
