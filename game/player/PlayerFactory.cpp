/*
 * Instantiates Pelko's template with the factory's container, then has the new `Player` create his
 * visuals and sounds.
 */
#include "game/player/PlayerFactory.h"

#include "engine/scene/Template.h"
#include "game/player/Player.h"

namespace Quarro {

Player& PlayerFactory::Create(const WorldItem& world, SceneObject& parent) const {
    auto& player = _player->Instantiate(parent, _container).Need<Player>();
    player.CreateVisualsAndSounds(world);
    return player;
}

}  // namespace Quarro
