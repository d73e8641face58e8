/*
 * Sets the "Gamepad" entry in the profile when the devices map first reports a gamepad; after
 * `First`, connecting one again sets nothing.
 */
#include "game/input/InputManager.h"

#include "engine/flow/Operators.h"
#include "game/input/InputModel.h"
#include "game/services/analytics/IAnalyticsProfile.h"

namespace Quarro {

void InputManager::Construct(InputModel& input, Corvane::Analytics::IAnalyticsProfile& profile) {
    _gamepadSubscription =
        (input.DevicesMap | Where([](const InputDevicesMapData& map) { return map.HasGamepad; }) | First())
            .Subscribe([&profile] { profile.Set("Gamepad", true); });
}

}  // namespace Quarro
