#pragma once

#include "game/Namespaces.h"
#include "game/app/program/AppInstaller.h"

namespace Installers {

// Binds everything that is app-wide. The device and the world must be bound first. The installer must live as
// long as the container.
class ProjectInstaller {
public:
    void InstallBindings(Container& container);

private:
    std::shared_ptr<const AppInstaller> _appInstaller;
};

}  // namespace Installers
