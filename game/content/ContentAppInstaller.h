#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds `ICatalogProvider`, which holds the level and map catalogs, for the whole app.
class ContentAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
