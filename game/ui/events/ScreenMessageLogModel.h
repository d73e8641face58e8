#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Short messages for players and level builders: `LogWindow` shows them, where there is one.
class ScreenMessageLogModel {
public:
    Command<std::string> Log;
};

}  // namespace Quarro
