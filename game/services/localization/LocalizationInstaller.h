#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the `TranslationManager` for the whole app.
class LocalizationInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
