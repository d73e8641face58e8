#pragma once

#include "engine/flow/Property.h"
#include "game/input/InputDevicesMapData.h"

namespace Quarro {

// What the game knows of the player's controls. So far only which ones there are; nobody fills it in yet.
class InputModel {
public:
    Property<InputDevicesMapData> DevicesMap;
};

}  // namespace Quarro
