#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class Template;
}

namespace Quarro {

// What a pool keeps ready, and how many.
struct PoolSettings {
    static void Describe(Description<PoolSettings>& fields);

    std::shared_ptr<Engine::Template> Template;
    // Created with the pool.
    int InitialSize = 10;
    // Refilled up to this while the game runs.
    int MinimalSize = 10;
    // Returned objects move back below the pool's object.
    bool OverrideTransform = false;
};

}  // namespace Quarro
