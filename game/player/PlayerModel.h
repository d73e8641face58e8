#pragma once

#include "game/input/ControllableInputModel.h"
#include "game/player/PhysicsContext.h"
#include "game/player/PlayerContext.h"

namespace Quarro {

class InputModel;

// Where Pelko starts, and how he gets there.
struct RespawnPlace {
    Vector2 Position;
    // Called to bring him into the level, for instance on a rope. If empty, he simply stands there.
    std::function<void()> ShowPlayer;
};

// Pelko as the rest of the level sees him. Each scene with levels has one such model. It exists before Pelko
// is created and after he is destroyed.
class PlayerModel {
    Disposables _disposables;

public:
    explicit PlayerModel(InputModel& input);
    ~PlayerModel();

    // The player's input as Pelko gets it. To take control of him, add a blocker to its `ControlBlockers`.
    ControllableInputModel Input;
    // Whether his visuals exist.
    Property<bool> Loaded;
    // Pelko's object. Null before he is created and after he is destroyed.
    Property<Ref<SceneObject>> Target;
    Command<RespawnPlace> Respawn;
    Command<> RemoveFromScene;
    Property<PlayerStateEnum> State;
    Property<Vector2> Position;
    // These two are null until Pelko has been created. They can still be read after he is destroyed.
    Property<Held<ICharacterContext>> CharacterContext;
    Property<Held<IPhysicsContext>> PhysicsContext;

    const ReadOnlyProperty<bool> VisibleToCamera;
    const Stream<Unit> OnDestroy;
    const Stream<Unit> OnTeleport;
};

}  // namespace Quarro
