#pragma once

#include "game/Namespaces.h"

namespace Quarro {

// Which kinds of controllers the player has at hand. The input system will list the controllers here too.
struct InputDevicesMapData {
    bool HasGamepad = false;
    bool HasTvRemote = false;
    bool HasKeyboard = false;

    bool operator==(const InputDevicesMapData&) const = default;
};

}  // namespace Quarro
