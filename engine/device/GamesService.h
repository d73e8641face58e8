#pragma once

#include "engine/flow/Task.h"

#include <string>

namespace Engine {

// The platform's own service for player accounts and achievements, shared by all games on it. Its tasks
// return whether they succeeded, and never finish within the call.
class GamesService {
public:
    virtual ~GamesService() = default;

    // False on devices that don't have the service.
    virtual bool IsAvailable() const = 0;
    virtual bool IsSignedIn() const = 0;
    virtual Task<bool> SignIn() = 0;
    virtual Task<bool> UnlockAchievement(std::string achievementId) = 0;
};

}  // namespace Engine
