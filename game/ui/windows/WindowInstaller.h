#pragma once

#include "engine/scene/Installer.h"
#include "game/Namespaces.h"

namespace Installers {

// Lets the components of a window ask for the window's own model, or for the window as an `IWindow`. It sits
// on the window's object, together with a `Wiring`.
class WindowInstaller : public ComponentOf<WindowInstaller, Installer> {
public:
    void InstallBindings(Container& container) override;
};

}  // namespace Installers
