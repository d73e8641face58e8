#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// What the scenes of both editors offer, beside their own models.
class EditorInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
