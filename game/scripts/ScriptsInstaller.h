#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// What scripts can ask for the whole run. The scenes' own reports stand in their templates.
class ScriptsInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
