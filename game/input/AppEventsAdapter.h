#pragma once

#include "game/input/InputSource.h"

namespace Engine {
class Device;
}

namespace Quarro {

class InputModel;

// Reports the app losing and regaining focus, as system input.
class AppEventsAdapter {
public:
    void Construct(Device& device, InputModel& input);

private:
    InputSource _source;
    Subscription _binding;
    Subscription _focus;
};

}  // namespace Quarro
