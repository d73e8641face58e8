#pragma once

#include "game/level/rewards/IDropManager.h"

namespace Quarro {

// Where what lies in a level finds who picks it up. One for each scene that has levels.
class CollectableContextModel {
public:
    void Construct(IDropManager& manager) { Manager = &manager; }

    IDropManager* Manager = nullptr;
};

}  // namespace Quarro
