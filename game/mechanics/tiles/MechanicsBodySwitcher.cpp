/*
 * Reduces an object's condition to one `ObjectState` and shows it. The state comes either from
 * death and dropping combined or from health alone, and `Show` then sets the open body and the
 * particles to match.
 */
#include "game/mechanics/tiles/MechanicsBodySwitcher.h"

#include "engine/scene/RegisterComponent.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/CMechanics.h"

namespace Quarro {

REGISTER_COMPONENT(MechanicsBodySwitcher);

void MechanicsBodySwitcher::Describe(Description<MechanicsBodySwitcher>& fields) {
    fields.Add("InCellBody", &MechanicsBodySwitcher::InCellBody)
        .Add("ActiveBody", &MechanicsBodySwitcher::ActiveBody)
        .Add("DestructionParticles", &MechanicsBodySwitcher::DestructionParticles);
}

void MechanicsBodySwitcher::Configure(const CMechanics& contract) {
    CombineLatest(contract.IsDead, contract.DropState)
        .Subscribe([this](bool isDead, TileObjectStateEnum drop) {
            bool hasDropped = drop == TileObjectStateEnum::Dropped;
            if (InCellBody) InCellBody->SetActive(!hasDropped);
            // Being buried takes precedence over death: an object that dies before it has dropped
            // stays `InCell` and plays no particles.
            Show(!hasDropped ? ObjectState::InCell : isDead ? ObjectState::Broken : ObjectState::Active);
        })
        .AddTo(UntilDestroyed);
}

void MechanicsBodySwitcher::Configure(const CHealth& health) {
    health.IsDead.Subscribe([this](bool isDead) { Show(isDead ? ObjectState::Broken : ObjectState::Active); })
        .AddTo(UntilDestroyed);
}

void MechanicsBodySwitcher::Show(ObjectState state) {
    if (ActiveBody) ActiveBody->SetActive(state == ObjectState::Active);
    for (const Ref<ParticleSystem>& particles : DestructionParticles) {
        if (!particles) continue;
        // Clear before checking the state, so that particles left from an earlier break vanish
        // when the object is whole again.
        particles->Clear();
        if (state != ObjectState::Broken) continue;
        // The body may have moved since it dropped, so bring the particles to where it broke.
        if (ActiveBody) particles->Object().SetPosition(ActiveBody->Position());
        particles->Play();
    }
}

}  // namespace Quarro
