#pragma once

#include "game/input/devices/ControlMaps.h"

namespace Quarro {

// Switches groups of controls on and off.
class IInputAdapter {
public:
    virtual ~IInputAdapter() = default;
    virtual void EnableControlMap(bool enable, InputControlMapEnum map) = 0;
};

}  // namespace Quarro
