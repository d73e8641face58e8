#pragma once

#include "engine/flow/Operators.h"
#include "engine/flow/Subject.h"
#include "game/content/zones/CInteractiveAgent.h"
#include "game/level/health/CHealth.h"
#include "game/player/CharacterEvents.h"
#include "game/player/CharacterMindModel.h"
#include "game/player/IJetpack.h"
#include "game/player/PlayerStateEnum.h"
#include "game/player/WorldContext.h"

namespace Quarro {

class ICharacterState;

// What Pelko is doing, his health and his thoughts. His motion is in `PhysicsContext`. Code that only reads
// this can take it as `IReadOnlyCharacterContext`.
class PlayerContext : public Counted {
    // Declared first, because `CanInteract` is initialised from it.
    Property<bool> _canInteract;

public:
    PlayerContext(Held<CHealth> health, Held<CInteractiveAgent> agent);

    Property<Quarro::LookDirection> LookDirection{Quarro::LookDirection::Right};
    // His physics layer. Until this is set, his objects keep their own.
    Property<int> Layer;
    // The state that `StateEnum` reports instead of his real one, for cutscenes in which a rope pulls him.
    // While this is `None`, the real one is reported.
    Property<PlayerStateEnum> OverrideState;
    Subject<std::shared_ptr<const ICharacterEvent>> CharacterEvent;
    // Emits when he has been teleported, so that cameras jump there instead of travelling.
    Subject<> OnTeleport;
    // Null without a jetpack. Code that lends him one must reset this before destroying the jetpack.
    Property<IJetpack*> Jetpack;
    // Only written by the `StateProcessor`. Null before his first state.
    Property<std::shared_ptr<ICharacterState>> State;

    const ReadOnlyProperty<bool> IsJetpackActive;
    const ReadOnlyProperty<PlayerStateEnum> StateEnum;
    // Whether the action button would make him use something, such as a lever.
    const ReadOnlyProperty<bool> CanInteract = _canInteract.AsReadOnly();
    Quarro::WorldContext WorldContext;
    const Held<CHealth> Health;
    const ReadOnlyProperty<bool> IsDead;
    const Held<CInteractiveAgent> InteractiveAgent;
    CharacterMindModel MindModel;

private:
    Disposables _disposables;
};

using ICharacterContext = PlayerContext;
using IReadOnlyCharacterContext = const PlayerContext;

}  // namespace Quarro
