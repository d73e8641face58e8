#pragma once

#include "engine/flow/Promise.h"
#include "game/Namespaces.h"

namespace Quarro {

// Hands out a toolset, the same to all, as soon as the inventory is loaded. If that fails, whoever waits
// hears of it.
template <class Toolset>
class ToolsetProvider {
public:
    Promise<Toolset*> GetToolsetAsync() const { return _toolset; }

protected:
    Promise<Toolset*> _toolset;
};

}  // namespace Quarro
