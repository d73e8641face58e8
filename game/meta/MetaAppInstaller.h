#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the app-wide services around the levels, such as the tutorial, achievements and notifications.
class MetaAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
