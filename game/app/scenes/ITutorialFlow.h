#pragma once

#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

// Leads a new player through his first levels.
class ITutorialFlow {
public:
    virtual ~ITutorialFlow() = default;

    // True if it has sent him to the next one; false once he has played them all.
    virtual Task<bool> TransferLoadFlow() = 0;
};

}  // namespace Quarro
