#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Cutscenes and videos, for the whole game.
class StoryAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
