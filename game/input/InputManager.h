#pragma once

#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

namespace Corvane::Analytics {
class IAnalyticsProfile;
}

namespace Quarro {

class InputModel;

// Records in analytics that the player has connected a gamepad.
class InputManager {
public:
    void Construct(InputModel& input, Corvane::Analytics::IAnalyticsProfile& profile);

private:
    Subscription _gamepadSubscription;
};

}  // namespace Quarro
