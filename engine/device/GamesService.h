#pragma once

#include "engine/flow/Task.h"

#include <string>

namespace Engine {

// The platform's service that knows its players and what they have achieved, in all games. Answers say
// whether it worked, and come in a later frame.
class GamesService {
public:
    virtual ~GamesService() = default;

    // Not every device has it.
    virtual bool IsAvailable() const = 0;
    virtual bool IsSignedIn() const = 0;
    virtual Task<bool> SignIn() = 0;
    virtual Task<bool> Achieve(std::string achievementId) = 0;
};

}  // namespace Engine
