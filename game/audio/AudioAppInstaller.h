#pragma once

#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class Container;
class Template;
}  // namespace Engine

namespace Installers {

// Binds the game's sound and vibration, app-wide. The container must also have a `Device` and a `World`.
class AudioAppInstaller {
public:
    // `managerTemplate` must contain an `AudioManager`.
    void InstallBindings(Container& container, const std::shared_ptr<Template>& managerTemplate);
};

}  // namespace Installers
