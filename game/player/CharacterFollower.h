#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class PlayerModel;

// Keeps its object where Pelko is. Does nothing in scenes without a `PlayerModel`.
class CharacterFollower : public ComponentOf<CharacterFollower> {
public:
    void Construct(PlayerModel* model);
};

}  // namespace Quarro
