#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// What levels give to the whole game.
class LevelAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
