#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds what scripts can ask for during the whole run. Reports about single scenes are in their templates.
class ScriptsInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
