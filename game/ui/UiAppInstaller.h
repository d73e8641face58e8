#pragma once

#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class Container;
class Template;
}  // namespace Engine

namespace Installers {

// The shutter and the settings, for the whole game.
class UiAppInstaller {
public:
    void InstallBindings(Container& container, const std::shared_ptr<Template>& shutter);
};

}  // namespace Installers
