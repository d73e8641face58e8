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
    // The scene is being left.
    Command<> Unregister;
    Command<GameSceneEnum> ChangeSceneCommand;
    // Its windows are there; its own loading is done.
    Property<bool> UiLoaded;
    Property<bool> SceneLoaded;
    // A window lies over what the scene itself shows.
    Property<bool> IsCovered;
    // Both of them.
    const ReadOnlyProperty<bool> Initialized;
};

}  // namespace Quarro::Scenes
