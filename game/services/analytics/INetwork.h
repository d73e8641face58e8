#pragma once

#include "game/services/analytics/Event.h"
#include "game/services/analytics/IAnalyticsProfile.h"

namespace Corvane::Analytics::Adapters {

// The keys that an external service needs before it accepts anything. What each means is up to the service.
struct NetworkConfig {
    std::string Id;
    std::string Secret;
};

// An external service that events and the player's properties are reported to.
class INetwork : public IAnalyticsProfile {
public:
    // Called after all networks have been created, at most one frame later. Events may arrive earlier.
    virtual void Init() = 0;
    virtual void ProcessEvent(const Event& event) = 0;
};

}  // namespace Corvane::Analytics::Adapters
