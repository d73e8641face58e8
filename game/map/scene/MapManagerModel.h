#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

namespace Quarro {

// The commands that the map's windows give to the map.
class MapManagerModel {
public:
    Command<> Exit;
    // Taps the cell that the player points at with keys or a gamepad.
    Command<> ScreenClick;
};

}  // namespace Quarro
