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
// If a scene can't be opened, the next one in the queue is opened instead, or the map if the queue is empty.
// If opening the map fails twice, the player stays on the loading screen.
class GameManager {
public:
    void Construct(AppModel& appModel, ShutterModel& shutterModel,
                   const std::vector<Installers::SceneAddress>& addressableScenes, IAudio& audio,
                   World& world, Container& appContainer);

    // Requests a change to this kind of scene, unless one is already queued or under way. Requesting the
    // current scene reopens it.
    void EnqueueSceneLoad(GameSceneEnum scene);
    // The kind of scene that is being opened behind the closed shutter; none at other times.
    std::optional<GameSceneEnum> SceneBeingOpened() const { return _isEntering ? _transition : std::nullopt; }
    // Abandons any scene change that is under way. Called when the program ends.
    void Stop() { _disposables.Dispose(); }

private:
    Task<> ProcessQueue();
    Task<> LoadScene(GameSceneEnum scene);
    // On failure, logs the error and returns false. The old scene is gone even then.
    Task<bool> TryEnter(GameSceneEnum scene);
    Task<> Enter(GameSceneEnum scene);
    std::string AddressOf(GameSceneEnum scene) const;

    AppModel* _appModel = nullptr;
    ShutterModel* _shutterModel = nullptr;
    const std::vector<Installers::SceneAddress>* _addressableScenes = nullptr;
    IAudio* _audio = nullptr;
    World* _world = nullptr;
    Container* _appContainer = nullptr;

    std::deque<GameSceneEnum> _sceneChangeQueue;
    // The kind of scene that the current change leads to; none while no change is under way.
    std::optional<GameSceneEnum> _transition;
    bool _isEntering = false;
    // True while the loading screen replaces a map that can't be opened. The loading screen would request the
    // map again, so such requests are ignored.
    bool _isMapFaulty = false;
    Disposables _disposables;
};

}  // namespace Quarro
