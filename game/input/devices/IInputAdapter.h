#pragma once

#include "game/input/devices/ButtonActions.h"

namespace Quarro {

// Switches groups of controls on and off.
class IInputAdapter {
public:
    virtual ~IInputAdapter() = default;
    virtual void EnableControlMap(bool enable, InputControlMapEnum map) = 0;

    // Enables either the scene's own group of controls or the one for windows, and disables the other.
    void ReplaceWithUi(InputControlMapEnum sceneMap, bool useUi) {
        EnableControlMap(!useUi, sceneMap);
        EnableControlMap(useUi, InputControlMapEnum::Ui);
    }
};

}  // namespace Quarro
