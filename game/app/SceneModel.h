#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"
#include "game/app/GameSceneEnum.h"

namespace Quarro::Scenes {

// One scene as the rest of the game sees it. Lives on after its scene until the next one has a model.
class SceneModel : public Counted {
public:
    explicit SceneModel(GameSceneEnum type);

    // Asks to go to another scene.
    void ChangeScene(GameSceneEnum scene) { ChangeSceneCommand.Execute(scene); }

    // The tutorial's levels count as `LevelScene` here, so this may differ from `AppModel::CurrentSceneEnum`.
    const GameSceneEnum Type;
    // Executed when the scene is left.
    Command<> Unregister;
    Command<GameSceneEnum> ChangeSceneCommand;
    // Its windows exist.
    Property<bool> UiLoaded;
    // Its own loading is done.
    Property<bool> SceneLoaded;
    // A window covers what the scene itself shows.
    Property<bool> IsCovered;
    // Both `UiLoaded` and `SceneLoaded`.
    const ReadOnlyProperty<bool> Initialized;
};

}  // namespace Quarro::Scenes
