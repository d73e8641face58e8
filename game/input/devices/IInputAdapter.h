#pragma once

#include "game/input/devices/ControlMaps.h"

namespace Quarro {

// Switches groups of controls on and off.
class IInputAdapter {
public:
    virtual ~IInputAdapter() = default;
    virtual void EnableControlMap(bool enable, InputControlMapEnum map) = 0;

    // Enables either the scene's own group of controls or the one for windows, and disables the other.
    void EnableSceneOrUi(InputControlMapEnum sceneMap, bool isForWindows) {
        EnableControlMap(!isForWindows, sceneMap);
        EnableControlMap(isForWindows, InputControlMapEnum::Ui);
    }
};

}  // namespace Quarro
