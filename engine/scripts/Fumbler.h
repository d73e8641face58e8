#pragma once

#include "engine/base/Random.h"
#include "engine/scripts/RobotScript.h"

#include <vector>

namespace Engine {

class PointerTarget;
class Window;
class World;

// Plays like a child who has found the phone: it does whatever fingers and keys can do, most often with what
// can be touched. The same seed does the same in the same game.
class Fumbler {
public:
    Fumbler(World& world, const Window& window, int seed);

    RobotStep Next();

private:
    // In the script's picture.
    Vector2 AnyPlace();
    Vector2 AnyTarget();

    World& _world;
    const Window& _window;
    Random _chance;
    std::vector<const PointerTarget*> _targets;
};

}  // namespace Engine
