#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

namespace Quarro {

// What the map's window asks of the map.
class MapManagerModel {
public:
    Command<> Exit;
    // Taps what the pointer is on, for players with keys or a gamepad.
    Command<> ScreenClick;
};

}  // namespace Quarro
