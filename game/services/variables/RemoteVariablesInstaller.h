#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Remote variables, for the whole run.
class RemoteVariablesInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
