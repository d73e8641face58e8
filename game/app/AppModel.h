#pragma once

#include "game/Namespaces.h"
#include "game/app/SceneModel.h"

namespace Quarro {

enum class AppStateEnum { Initializing, Initialized };

// What everyone may know of the running game: how far its start is, and which scene it is in.
class AppModel {
public:
    // Tells each time a scene of this kind has finished loading, and at once if the present one has.
    Stream<Unit> EverySceneLoad(GameSceneEnum scene) const;

    // Tells the kind to come, just before the present scene is torn down.
    Subject<GameSceneEnum> OnBeforeSceneChange;
    // The scene that was constructed last; none before the first.
    Property<Held<Scenes::SceneModel>> CurrentScene;
    Property<AppStateEnum> State;
    // The kind that was entered last.
    Property<GameSceneEnum> CurrentSceneEnum;
};

}  // namespace Quarro
