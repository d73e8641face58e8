#pragma once

#include "engine/scene/Template.h"
#include "game/app/scenes/SceneAddress.h"

#include <memory>
#include <vector>

namespace Installers {

// Binds the game's app-wide models and managers. An asset, because it names the templates that some of them
// are made from.
class AppInstaller {
public:
    static void Describe(Description<AppInstaller>& fields);

    // The container also needs the other bindings that `ProjectInstaller` adds. The installer must live as
    // long as the container.
    void InstallBindings(Container& container) const;

private:
    std::shared_ptr<Template> _shutterManager;
    std::shared_ptr<Template> _audioManager;
    std::vector<SceneAddress> _addressableScenes;
};

}  // namespace Installers
