#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Short messages to the player, such as that his level was saved. The scene's `LogWindow` shows them, if
// there is one.
class ScreenMessageLogModel {
public:
    Command<std::string> Log;
};

}  // namespace Quarro
