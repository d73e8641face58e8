/*
 * Turns each later change of the device's focus into system input; `Skip(1)` drops the first
 * value, so the focus at startup sends nothing.
 */
#include "game/input/AppEventsAdapter.h"

#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "game/input/InputModel.h"

namespace Quarro {

void AppEventsAdapter::Construct(Device& device, InputModel& input) {
    _binding = input.BindSource(_source);
    _focusSubscription = (device.HasFocus() | Skip(1)).Subscribe([this](bool hasFocus) {
        _source.SystemInput.Next(hasFocus ? SystemInputEnum::MaximizeApp : SystemInputEnum::MinimizeApp);
    });
}

}  // namespace Quarro
