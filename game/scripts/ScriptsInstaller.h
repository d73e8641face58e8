#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the reports and requests that scripts can use in any scene. Reports on a single scene are components
// in that scene's template.
class ScriptsInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
