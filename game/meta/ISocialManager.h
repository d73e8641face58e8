#pragma once

#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

// The platform's games service.
class ISocialManager {
public:
    virtual ~ISocialManager() = default;

    // Whether the player is signed in now.
    virtual Task<bool> Authenticate() = 0;
};

}  // namespace Quarro
