#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Engine {
class World;
}

namespace Quarro {

class GameManager;
class ShutterModel;

// Tells scripts which scene is there or on its way in, "scene MapScene", and what the shutter does. "ask
// scene MapScene" goes to one. App-wide.
class SceneReport {
public:
    void Construct(World& world, GameManager& scenes, ShutterModel& shutter);

private:
    Disposables _disposables;
};

}  // namespace Quarro
