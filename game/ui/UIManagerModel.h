#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// A scene's windows as the rest of the game sees them. So far only whether those it starts with are there.
class UIManagerModel {
public:
    Property<bool> WindowsPreloaded;
};

}  // namespace Quarro
