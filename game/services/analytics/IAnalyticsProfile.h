#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Decimal.h"
#include "game/Namespaces.h"

#include <string>
#include <variant>

namespace Corvane::Analytics {

using PropertyValue = std::variant<std::string, int, bool, float, double, Decimal, DateTime>;

// Sets properties that describe the player, unlike events, which report what has happened.
class IAnalyticsProfile {
public:
    virtual ~IAnalyticsProfile() = default;
    virtual void Set(const std::string& name, const PropertyValue& value) = 0;
    // Sets a property unless it has been set before.
    virtual void SetOnce(const std::string& name, const PropertyValue& value) = 0;
};

}  // namespace Corvane::Analytics
