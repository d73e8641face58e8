#pragma once

#include "engine/scene/Installer.h"
#include "game/Namespaces.h"

namespace Installers {

// Lets components inside a window ask for its `CanvasModel` or `IWindow` in their `Construct`. Belongs on the
// window's object, together with a `Wiring`.
class WindowInstaller : public ComponentOf<WindowInstaller, Installer> {
public:
    void InstallBindings(Container& container) override;
};

}  // namespace Installers
