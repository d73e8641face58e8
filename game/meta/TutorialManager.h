#pragma once

#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

// Stands in for the tutorial: it is over.
class TutorialManager {
public:
    virtual ~TutorialManager() = default;

    // True if it takes the player to its next level.
    virtual Task<bool> TransferLoadFlow() { co_return false; }
};

}  // namespace Quarro
