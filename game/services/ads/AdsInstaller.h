#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds advertisements for the whole run.
class AdsInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
