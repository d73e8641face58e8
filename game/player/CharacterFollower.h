#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class PlayerModel;

// Keeps its object where Pelko is. In an editor, where he is not, it stays where it stands.
class CharacterFollower : public ComponentOf<CharacterFollower> {
public:
    void Construct(PlayerModel* model);
};

}  // namespace Quarro
