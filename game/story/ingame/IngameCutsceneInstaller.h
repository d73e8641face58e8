#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// The cutscenes within levels, for a scene that has levels.
class IngameCutsceneInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
