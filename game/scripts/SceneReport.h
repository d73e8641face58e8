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

// Reports the scene to scripts:
//
//     scene MapScene        the open scene
//     entering MapScene     instead of the line above, while another scene is being opened
//     shutter closed        whether the shutter is open, moving or closed
//     progress              the progress bar of the loading scene is filling
//
// "ask scene MapScene" opens the map's scene. App-wide.
class SceneReport {
public:
    void Construct(World& world, GameManager& scenes, ShutterModel& shutter, const AppModel& app);

private:
    Disposables _disposables;
};

}  // namespace Quarro
