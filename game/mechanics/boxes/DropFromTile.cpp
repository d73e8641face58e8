/*
 * Keeps an object's body kinematic while its tile holds it, and releases it once that tile is dug
 * out. `Configure` stores the contract that `LinkToTiles` dereferences, so it has to come first.
 * `LinkToTiles` then watches two tiles: changes of the object's own tile set `DropState` and free
 * the body, while digging of the tile below starts a shake that ends in `BreakOwnTile`. That
 * method doesn't touch the body itself; it destroys the tile and leaves the release to the first
 * subscription.
 */
#include "game/mechanics/boxes/DropFromTile.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"
#include "game/mechanics/CMechanics.h"

namespace Quarro {

REGISTER_COMPONENT(DropFromTile);

void DropFromTile::Describe(Description<DropFromTile>& fields) {
    fields.Add("IsBlocking", &DropFromTile::IsBlocking)
        .Require("RigidBody", &DropFromTile::RigidBody)
        .Require("PositionTransform", &DropFromTile::PositionTransform)
        .Add("RotationTransform", &DropFromTile::RotationTransform)
        .Add("RandomizePosition", &DropFromTile::RandomizePosition)
        .Add("RandomizeRotation", &DropFromTile::RandomizeRotation)
        .Add("AudioDirector", &DropFromTile::AudioDirector);
}

void DropFromTile::OnCreated() {
    RigidBody->SetKinematic(true);
    Random& random = Random::Visual();
    if (RandomizePosition) {
        Vector2 offset(random.Range(-0.05f, 0.05f), random.Range(-0.05f, 0.05f));
        // The offset is added to the position the object already has, so it ends up at most 0.05
        // away on each axis.
        PositionTransform->SetLocalPosition(PositionTransform->LocalPosition() + offset);
    }
    if (RandomizeRotation && RotationTransform)
        RotationTransform->SetLocalRotation(random.Range(0.0f, 360.0f));
}

void DropFromTile::Configure(CMechanics& contract, float delay) {
    _contract = Held<CMechanics>(&contract);
    _delay = delay;
    contract.DropState.Set(TileObjectStateEnum::PrepareForDrop);
}

void DropFromTile::LinkToTiles(CTile& thisTile, CTile& belowTile) {
    _thisTile = Held<CTile>(&thisTile);
    // `DigBlockers` is a count, not a flag, so several blockers can share a tile. `BreakOwnTile`
    // takes this one off again.
    if (IsBlocking) thisTile.DigBlockers.Set(thisTile.DigBlockers.Value() + 1);
    CombineLatest(_contract->Simulating, thisTile.State)
        .Subscribe([this](bool isSimulating, const TileState& state) {
            _contract->DropState.Set(ToObjectState(state.Stage));
            // The subscription runs when either value changes, so a tile that is dug before the
            // simulation starts still frees the body once `Simulating` turns true.
            if (isSimulating && state.Stage == TileStageEnum::Digged) RigidBody->SetKinematic(false);
        })
        .AddTo(UntilDestroyed);
    CombineLatest(_contract->Simulating, belowTile.State)
        .Subscribe([this](bool isSimulating, const TileState& stateBelow) {
            if (!isSimulating || stateBelow.Stage < TileStageEnum::Digging || _hasStartedShaking) return;
            // This test comes before the flag is set, so a tile of another type doesn't use up the
            // single shake and is tested again on the next change.
            if (_thisTile->State.Value().Type != TileTypeEnum::DefaultDiggable) return;
            _hasStartedShaking = true;
            UntilDestroyed.Run(ShakeAndDrop(), "falling out of a tile");
        })
        .AddTo(UntilDestroyed);
}

Task<> DropFromTile::ShakeAndDrop() {
    co_await Delay(0.1);
    if (AudioDirector) AudioDirector->Model().Event.Next(AudioEventEnum::Shake);
    // Detached, so that the shake runs alongside the wait below. With a `_delay` of 1, the tile
    // breaks about 1.1 seconds after the shake was triggered.
    ShakePosition(*PositionTransform, {0.1f, 0.1f}, _delay).Detach();
    co_await Delay(_delay);
    BreakOwnTile();
}

void DropFromTile::BreakOwnTile() {
    // The tile may have been dug in the meantime.
    if (_thisTile->State.Value().Stage > TileStageEnum::Restoring) return;
    if (IsBlocking) _thisTile->DigBlockers.Set(_thisTile->DigBlockers.Value() - 1);
    _thisTile->Destroy.ForceExecute();
    OnDrop.Next();
}

}  // namespace Quarro
