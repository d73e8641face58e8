#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// The bindings shared by the scenes of the level editor and the map editor.
class EditorInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
