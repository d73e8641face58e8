#pragma once

#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class Container;
class Template;
}  // namespace Engine

namespace Installers {

// Sound, the shutter and the settings, for the whole game.
class UiAppInstaller {
public:
    void InstallBindings(Container& container, const std::shared_ptr<Template>& audio,
                         const std::shared_ptr<Template>& shutter);
};

}  // namespace Installers
