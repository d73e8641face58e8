/*
 * Tells a container how to make Pelko's settings, model and factory. The settings and the template
 * come from the asset's fields, while the model and the factory are built from the container that
 * is passed to their functions.
 */
#include "game/player/PlayerInstaller.h"

#include "engine/data/AssetType.h"
#include "engine/inject/Container.h"
#include "engine/scene/Template.h"
#include "game/input/InputModel.h"
#include "game/player/CharacterPhysicsSettings.h"
#include "game/player/PlayerFactory.h"
#include "game/player/PlayerModel.h"

namespace Installers {

using namespace Quarro;

REGISTER_ASSET(PlayerInstaller, "Settings/PlayerInstaller");

void PlayerInstaller::Describe(Description<PlayerInstaller>& fields) {
    fields.Require("Player", &PlayerInstaller::_player).Require("Settings", &PlayerInstaller::_settings);
}

void PlayerInstaller::InstallBindings(Container& container) const {
    // The function holds its own `shared_ptr`, so the settings it refers to live at least as long
    // as the function does.
    container.Bind<CharacterPhysicsSettings>().From(
        [settings = _settings](Container&) -> const CharacterPhysicsSettings& { return *settings; });
    container.Bind<PlayerModel>().From(
        [](Container& sceneContainer) { return PlayerModel(sceneContainer.Get<InputModel>()); });
    container.Bind<PlayerFactory>().From(
        [player = _player](Container& sceneContainer) { return PlayerFactory(player, sceneContainer); });
}

}  // namespace Installers
