#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Short messages for players, and for people who edit levels. The scene's `LogWindow` shows them, if there is
// one.
class ScreenMessageLogModel {
public:
    Command<std::string> Log;
};

}  // namespace Quarro
