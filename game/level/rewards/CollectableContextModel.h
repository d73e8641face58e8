#pragma once

#include "game/level/rewards/IDropManager.h"

namespace Quarro {

// Connects a level's collectables with the manager that collects them. One per scene with a level.
class CollectableContextModel {
public:
    void Construct(IDropManager& manager) { Manager = &manager; }

    IDropManager* Manager = nullptr;
};

}  // namespace Quarro
