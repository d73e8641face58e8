#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the app-wide services that levels provide.
class LevelAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
