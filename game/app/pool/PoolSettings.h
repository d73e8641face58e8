#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class Template;
}

namespace Quarro {

// The template whose copies a pool keeps ready, and how many of them.
struct PoolSettings {
    static void Describe(Description<PoolSettings>& fields);

    std::shared_ptr<Engine::Template> Template;
    // The number of objects that are created with the pool.
    int InitialSize = 10;
    // While the game runs, the pool is refilled up to this number.
    int MinimalSize = 10;
    // Whether returned objects become children of the `PoolGroupManager`'s object again.
    bool OverrideTransform = false;
};

}  // namespace Quarro
