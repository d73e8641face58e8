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

// Reports to scripts which scene is open, "scene MapScene", or about to open, "entering MapScene". It also
// reports whether the shutter covers the screen, "shutter closed", and whether the loading bar is shown,
// "progress". "ask scene MapScene" goes there. App-wide.
class SceneReport {
public:
    void Construct(World& world, GameManager& scenes, ShutterModel& shutter, const AppModel& app);

private:
    Disposables _disposables;
};

}  // namespace Quarro
