#pragma once

#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class Container;
class Template;
}  // namespace Engine

namespace Installers {

// Binds the game's sound and vibration, app-wide. The device and the world must be bound.
class AudioAppInstaller {
public:
    void InstallBindings(Container& container, const std::shared_ptr<Template>& audio);
};

}  // namespace Installers
