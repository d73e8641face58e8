#pragma once

#include "engine/inject/Container.h"
#include "game/Namespaces.h"

namespace Engine {
class SceneObject;
class Template;
}  // namespace Engine

namespace Quarro {

class Player;
class WorldItem;

// Creates Pelko in a level.
class PlayerFactory {
public:
    explicit PlayerFactory(std::shared_ptr<Template> player, Container& container)
        : _player(std::move(player)), _container(container) {}

    // Pelko gets the dust and shadow of `world`. Place him with `PlayerModel::Respawn` right afterwards: he
    // starts at the origin of `parent`, and would fall from there.
    Player& Create(const WorldItem& world, SceneObject& parent) const;

private:
    std::shared_ptr<Template> _player;
    Container& _container;
};

}  // namespace Quarro
