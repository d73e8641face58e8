#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"
#include "game/app/GameSceneEnum.h"

namespace Quarro::Scenes {

// One scene as the rest of the game sees it. `AppModel::CurrentScene` keeps the model alive after the scene
// is gone, until the next one is constructed.
class SceneModel : public Counted {
public:
    explicit SceneModel(GameSceneEnum type);

    // Asks `GameManager` to open a scene of this kind.
    void ChangeScene(GameSceneEnum scene) { ChangeSceneCommand.Execute(scene); }

    // The tutorial's levels count as `LevelScene` here, so this may differ from `AppModel::CurrentSceneEnum`.
    const GameSceneEnum Type;
    // Executed when the scene is left.
    Command<> Unregister;
    Command<GameSceneEnum> ChangeSceneCommand;
    // Whether the scene's windows have been created.
    Property<bool> UiLoaded;
    // Whether the scene itself has finished loading.
    Property<bool> SceneLoaded;
    // Whether a window covers the scene.
    Property<bool> IsCovered;
    // Whether both `UiLoaded` and `SceneLoaded` are true.
    const ReadOnlyProperty<bool> Initialized;
};

}  // namespace Quarro::Scenes
