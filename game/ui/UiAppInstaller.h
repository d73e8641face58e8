#pragma once

#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class Container;
class Template;
}  // namespace Engine

namespace Installers {

// Binds the shutter, the settings and other app-wide UI services.
class UiAppInstaller {
public:
    void InstallBindings(Container& container, const std::shared_ptr<Template>& shutterTemplate);
};

}  // namespace Installers
