#pragma once

#include "game/services/analytics/Event.h"
#include "game/services/analytics/IAnalyticsProfile.h"

namespace Corvane::Analytics::Adapters {

// What a service outside wants to know before it takes anything; which means what is up to the service.
struct NetworkConfig {
    std::string Id;
    std::string Secret;
};

// A service outside that events and the player's properties are reported to.
class INetwork : public IAnalyticsProfile {
public:
    // One frame after all networks are there. Events may come before it.
    virtual void Init() = 0;
    virtual void ProcessEvent(const Event& event) = 0;
};

}  // namespace Corvane::Analytics::Adapters
