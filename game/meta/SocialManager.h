#pragma once

#include "game/meta/ISocialManager.h"

namespace Quarro {

// Stands in for the games service: there is none here.
class SocialManager : public ISocialManager {
public:
    Task<bool> Authenticate() override { co_return false; }
};

}  // namespace Quarro
