#pragma once

#include "engine/flow/Promise.h"
#include "game/Namespaces.h"

namespace Quarro {

// Provides a toolset: the interface to one part of what the player owns, such as his wallet or his boosts.
// The promise is set once the inventory is loaded, and fails if loading does.
template <class Toolset>
class ToolsetProvider {
public:
    Promise<Toolset*> GetToolsetAsync() const { return _toolsetPromise; }

protected:
    Promise<Toolset*> _toolsetPromise;
};

}  // namespace Quarro
