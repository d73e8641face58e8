#pragma once

#include "game/Namespaces.h"
#include "game/app/values/IControllerMap.h"

#include <memory>
#include <vector>

namespace Quarro {

// The controllers that the player has at hand. A keyboard is only listed if it was used last or is the only
// controller.
struct InputDevicesMapData {
    bool HasGamepad = false;
    bool HasTvRemote = false;
    bool HasKeyboard = false;
    // The controller to mention in hints comes first.
    std::vector<std::shared_ptr<const IControllerMap>> OrderedControllers;

    bool IsRemoteControl() const { return HasGamepad || HasTvRemote; }

    bool operator==(const InputDevicesMapData&) const = default;
};

}  // namespace Quarro
