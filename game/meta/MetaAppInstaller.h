#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds app-wide services that accompany the levels: the tutorial, achievements, ratings and notifications.
class MetaAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
