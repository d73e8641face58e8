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

// All that there is to know of Pelko but how he moves: see `PhysicsContext`. His states and the game write
// here; who only looks on gets it constant.
class PlayerContext : public Counted {
    Property<bool> _canInteract;

public:
    PlayerContext(Held<CHealth> health, Held<CInteractiveAgent> agent);

    Property<Quarro::LookDirection> LookDirection{Quarro::LookDirection::Right};
    // Of physics. He has his own once it is set.
    Property<int> Layer;
    // What he seems to do, whatever he does: a cutscene has him on its rope.
    Property<PlayerStateEnum> OverrideState;
    Subject<std::shared_ptr<const ICharacterEvent>> CharacterEvent;
    // He is somewhere else at once: cameras must not travel there.
    Subject<> OnTeleport;
    // Whoever lends him one takes it back before it ends.
    Property<IJetpack*> Jetpack;
    // Written by the `StateProcessor` alone. None before his first one.
    Property<std::shared_ptr<ICharacterState>> State;

    const ReadOnlyProperty<bool> IsJetpackActive;
    const ReadOnlyProperty<PlayerStateEnum> StateEnum;
    // He stands where he could do something, if told to.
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
