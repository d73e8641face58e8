#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class PlayerModel;

// Keeps its object where Pelko is. In editors, where there is no Pelko, it stays where it is.
class CharacterFollower : public ComponentOf<CharacterFollower> {
public:
    void Construct(PlayerModel* model);
};

}  // namespace Quarro
