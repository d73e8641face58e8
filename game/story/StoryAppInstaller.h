#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the app-wide services for cutscenes, videos, dialogs and letters.
class StoryAppInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
