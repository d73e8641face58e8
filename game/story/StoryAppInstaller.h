#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Cutscenes, videos and dialogs, for the whole game.
class StoryAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
