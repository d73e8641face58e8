#pragma once

#include "game/input/InputSource.h"

namespace Engine {
class Device;
}

namespace Quarro {

class InputModel;

// Sends system input when the app loses or regains focus.
class AppEventsAdapter {
public:
    void Construct(Device& device, InputModel& input);

private:
    InputSource _source;
    Subscription _binding;
    Subscription _focusSubscription;
};

}  // namespace Quarro
