#pragma once

#include "engine/data/Json.h"

#include <string>

namespace Engine {

// A service that finds out which advertisement brought a player, and what he did afterwards.
class Attribution {
public:
    virtual ~Attribution() = default;

    virtual void Initialize(const std::string& developerKey, const std::string& appId) = 0;
    // All values are texts.
    virtual void SendEvent(const std::string& name, const Json& values) = 0;
};

}  // namespace Engine
