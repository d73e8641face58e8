#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the app's version and the upgrades of saved data, app-wide. The storage, the preferences, the device
// and the remote variables must be bound, too.
class VersionControlInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
