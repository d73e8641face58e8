#pragma once

#include "engine/data/Json.h"

#include <string>

namespace Engine {

// A service that counts what players do. Values are texts, numbers or booleans.
class ProductAnalytics {
public:
    virtual ~ProductAnalytics() = default;

    virtual void Initialize(const std::string& apiKey) = 0;
    virtual void LogEvent(const std::string& name, const Json& properties) = 0;
    virtual void LogRevenue(const std::string& productId, int quantity, double price) = 0;
    // For values that describe the player, not a moment in the game.
    virtual void SetUserProperty(const std::string& name, const Json& value) = 0;
    // Does nothing if the player already has a property of that name.
    virtual void SetUserPropertyOnce(const std::string& name, const Json& value) = 0;
};

}  // namespace Engine
