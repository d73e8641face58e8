#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the cutscenes within levels, for scenes that have levels.
class IngameCutsceneInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
