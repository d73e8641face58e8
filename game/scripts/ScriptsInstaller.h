#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the app-wide classes that report to scripts and handle their requests. This folder's other classes
// are components in the templates of scenes.
class ScriptsInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
