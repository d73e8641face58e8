#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the catalogs of levels and maps, for the whole run.
class ContentAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
