#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

namespace Quarro {

// What the map's window asks of the map.
class MapManagerModel {
public:
    Command<> Exit;
    // Taps the middle of the screen, for who has no finger to do it.
    Command<> ScreenClick;
};

}  // namespace Quarro
