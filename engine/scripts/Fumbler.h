#pragma once

#include "engine/base/Random.h"
#include "engine/scripts/RobotScript.h"

#include <vector>

namespace Engine {

class PointerTarget;
class Window;
class World;

// Makes up random steps for the robot, as if a child had found the phone: taps, drags, keys and pauses. Most
// taps and drags begin on something that reacts to touch. If the game starts in the same state, the same seed
// leads to the same steps.
class Fumbler {
public:
    Fumbler(World& world, const Window& window, int seed);

    RobotStep Next();

private:
    // Both return script coordinates: 1280 x 720, from the upper left corner.
    Vector2 RandomPoint();
    Vector2 RandomTargetPoint();

    World& _world;
    const Window& _window;
    Random _random;
    std::vector<const PointerTarget*> _targets;
};

}  // namespace Engine
