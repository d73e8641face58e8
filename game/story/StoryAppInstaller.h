#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds cutscenes, videos and dialogs, app-wide.
class StoryAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
