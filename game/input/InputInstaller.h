#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds the input services for the whole game: devices, touch, button glyphs and the mouse pointer.
class InputInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
