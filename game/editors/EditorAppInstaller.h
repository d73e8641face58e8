#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// What the editors know from one scene to the next.
class EditorAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
