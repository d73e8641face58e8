#pragma once

#include "game/Namespaces.h"
#include "game/app/SceneModel.h"

namespace Quarro {

enum class AppStateEnum { Initializing, Initialized };

// App-wide state: how far start-up has got, and which scene the game is in. Only `GameManager`, the scenes
// and start-up change it.
class AppModel {
public:
    // Emits each time a scene of this kind has finished loading, and at once if the current one already has.
    // Tutorial levels count as `LevelScene`, as in `SceneModel::Type`.
    Stream<Unit> EverySceneLoad(GameSceneEnum kind) const;

    // Emits the kind of the next scene, just before the current one is torn down.
    Subject<GameSceneEnum> OnBeforeSceneChange;
    // The most recently constructed scene; null before the first.
    Property<Held<Scenes::SceneModel>> CurrentScene;
    Property<AppStateEnum> State;
    // The kind of the current scene. Changes as soon as a new scene exists, before it has loaded.
    Property<GameSceneEnum> CurrentSceneEnum;
};

}  // namespace Quarro
