#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Takes short messages for players and level builders. The scene's `LogWindow` shows them, if it has one.
class ScreenMessageLogModel {
public:
    Command<std::string> Log;
};

}  // namespace Quarro
