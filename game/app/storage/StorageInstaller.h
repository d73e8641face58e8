#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the storage of the player's records and drafts, and the log file, app-wide. The container must also
// have a `Device`.
class StorageInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
