#pragma once

#include "engine/flow/Promise.h"
#include "game/Namespaces.h"

namespace Quarro {

// Provides a shared toolset as soon as the inventory is loaded. If loading fails, so does the promise.
template <class Toolset>
class ToolsetProvider {
public:
    Promise<Toolset*> GetToolsetAsync() const { return _toolset; }

protected:
    Promise<Toolset*> _toolset;
};

}  // namespace Quarro
