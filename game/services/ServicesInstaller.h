#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Texts, remote variables, analytics and advertisements, with what stands for the services outside: files and
// clips of our own. `assets/stand-ins` says how those behave. Wants the device, the world, the storage and
// the validation of saved data.
class ServicesInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
