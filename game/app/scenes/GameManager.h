#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/AppModel.h"
#include "game/app/scenes/SceneAddress.h"

#include <deque>
#include <optional>
#include <string>
#include <vector>

namespace Engine {
class Container;
class World;
}  // namespace Engine

namespace Quarro {

class IAudio;
class ShutterModel;

// Changes scenes, one at a time, behind the shutter. Scenes ask for the next one through their model.
// App-wide.
//
// There is always a scene in the end: if one can't be opened, the next that was asked for comes in its place,
// else the map. If the map fails twice, the player stays on the loading screen.
class GameManager {
public:
    void Construct(AppModel& appModel, ShutterModel& shutterModel,
                   const std::vector<Installers::SceneAddress>& addressableScenes, IAudio& audio,
                   World& world, Container& project);

    // Does nothing if the kind is waiting already or is just being entered. The present one is opened anew.
    void EnqueueSceneLoad(GameSceneEnum scene);
    // The kind that takes the old scene's place right now; none when it is there.
    std::optional<GameSceneEnum> Entering() const { return _isEntering ? _transition : std::nullopt; }
    // The program ends: a change under way goes no further.
    void Stop() { _disposables.Dispose(); }

private:
    Task<> ProcessQueue();
    Task<> LoadScene(GameSceneEnum scene);
    // False, with a line in the log, if it failed. The old scene is gone then too.
    Task<bool> TryEnter(GameSceneEnum scene);
    Task<> Enter(GameSceneEnum scene);
    std::string AddressOf(GameSceneEnum scene) const;

    AppModel* _appModel = nullptr;
    ShutterModel* _shutterModel = nullptr;
    const std::vector<Installers::SceneAddress>* _addressableScenes = nullptr;
    IAudio* _audio = nullptr;
    World* _world = nullptr;
    Container* _project = nullptr;

    std::deque<GameSceneEnum> _sceneChangeQueue;
    // The kind that is being entered; none when all is done.
    std::optional<GameSceneEnum> _transition;
    bool _isEntering = false;
    // The loading screen, which leads to the map, stands in for it.
    bool _isMapFaulty = false;
    Disposables _disposables;
};

}  // namespace Quarro
