#pragma once

#include "game/Namespaces.h"
#include "game/app/program/AppInstaller.h"

namespace Installers {

// All that lives for the whole run, in the order in which it is bound. The device and the world must be bound
// before. Lives as long as the container.
class ProjectInstaller {
public:
    void InstallBindings(Container& container);

private:
    std::shared_ptr<const AppInstaller> _app;
};

}  // namespace Installers
