#pragma once

#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

// Leads a new player through his first levels.
class ITutorialFlow {
public:
    virtual ~ITutorialFlow() = default;

    // Sends the player to his next tutorial level and returns true, or returns false if he has played them
    // all.
    virtual Task<bool> TransferLoadFlow() = 0;
};

}  // namespace Quarro
