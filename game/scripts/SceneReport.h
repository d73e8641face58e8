#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Engine {
class World;
}

namespace Quarro {

class AppModel;
class GameManager;
class ShutterModel;

// Tells scripts which scene is there or on its way in, "scene MapScene", and what the shutter does;
// "progress" while the game gets ready behind its bar. "ask scene MapScene" goes to one. App-wide.
class SceneReport {
public:
    void Construct(World& world, GameManager& scenes, ShutterModel& shutter, const AppModel& app);

private:
    Disposables _disposables;
};

}  // namespace Quarro
