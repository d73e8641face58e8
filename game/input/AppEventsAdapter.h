#pragma once

#include "game/input/InputSource.h"

namespace Engine {
class Device;
}

namespace Quarro {

class InputModel;

// Tells the game as system input when the player looks elsewhere, and when he is back.
class AppEventsAdapter {
public:
    void Construct(Device& device, InputModel& input);

private:
    InputSource _source;
    Subscription _binding;
    Subscription _focus;
};

}  // namespace Quarro
