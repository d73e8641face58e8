#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds everything the player steers with, for the whole game.
class InputInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
