#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds advertisements for the whole app.
class AdsInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
