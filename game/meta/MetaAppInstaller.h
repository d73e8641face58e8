#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the app-wide services for the tutorial, achievements, notifications and requests to rate the game.
class MetaAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
