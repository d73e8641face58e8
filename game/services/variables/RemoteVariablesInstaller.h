#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds remote variables for the whole app.
class RemoteVariablesInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
