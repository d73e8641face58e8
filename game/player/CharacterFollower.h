#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class PlayerModel;

// Keeps its object where Pelko is. In editors, which have no Pelko, the object doesn't move.
class CharacterFollower : public ComponentOf<CharacterFollower> {
public:
    void Construct(PlayerModel* model);
};

}  // namespace Quarro
