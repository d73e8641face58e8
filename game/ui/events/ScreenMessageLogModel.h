#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Short lines for whoever builds levels: `LogWindow` shows them, where there is one.
class ScreenMessageLogModel {
public:
    Command<std::string> Log;
};

}  // namespace Quarro
