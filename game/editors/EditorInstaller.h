#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Bindings that both editors' scenes need besides their own models.
class EditorInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
