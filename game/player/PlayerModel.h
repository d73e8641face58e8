#pragma once

#include "game/input/ControllableInputModel.h"
#include "game/player/PhysicsContext.h"
#include "game/player/PlayerContext.h"

namespace Quarro {

class InputModel;

// Where Pelko shall begin.
struct RespawnPlace {
    Vector2 Position;
    // Lets him in. Without it he stands there at once.
    std::function<void()> ShowPlayer;
};

// Pelko as the rest of the level sees him, from before he is there until after he has gone. One for each
// level scene.
class PlayerModel {
    Disposables _disposables;

public:
    explicit PlayerModel(InputModel& input);
    ~PlayerModel();

    // The player's wishes, as far as he is free to follow them. Who takes him over adds a blocker.
    ControllableInputModel Input;
    // He can be seen.
    Property<bool> Loaded;
    // What cameras follow.
    Property<Ref<SceneObject>> Target;
    Command<RespawnPlace> Respawn;
    Command<> RemoveFromScene;
    Property<PlayerStateEnum> State;
    Property<Vector2> Position;
    // None before he is there. They can still be read after his end.
    Property<Held<ICharacterContext>> CharacterContext;
    Property<Held<IPhysicsContext>> PhysicsContext;

    const ReadOnlyProperty<bool> VisibleToCamera;
    const Stream<Unit> OnDestroy;
    // He is somewhere else at once.
    const Stream<Unit> OnTeleport;
};

}  // namespace Quarro
