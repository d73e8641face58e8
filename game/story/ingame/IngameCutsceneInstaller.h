#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds `IngameCutsceneManager` and its factory, for scenes that have levels.
class IngameCutsceneInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
