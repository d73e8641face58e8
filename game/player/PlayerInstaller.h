#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class Container;
class Template;
}  // namespace Engine

namespace Quarro {
struct CharacterPhysicsSettings;
}

namespace Installers {

// Binds Pelko's settings, model and factory in a scene's container. An asset, "Settings/PlayerInstaller".
class PlayerInstaller {
public:
    static void Describe(Description<PlayerInstaller>& fields);

    void InstallBindings(Container& container) const;

private:
    // Pelko's template, with a `Player`.
    std::shared_ptr<Template> _player;
    std::shared_ptr<const Quarro::CharacterPhysicsSettings> _settings;
};

}  // namespace Installers
