/*
 * Derives the read-only side of Pelko's context from its writable properties: the jetpack flag,
 * the reported state and whether he can interact. The derived members follow their sources through
 * streams, so nobody has to update them by hand.
 */
#include "game/player/PlayerContext.h"

#include "game/content/zones/InteractiveZone.h"
#include "game/player/states/ICharacterState.h"

namespace Quarro {

PlayerContext::PlayerContext(Held<CHealth> health, Held<CInteractiveAgent> agent)
    : IsJetpackActive(Jetpack | Select([](IJetpack* jetpack) {
                          // `SwitchLatest` drops the previous jetpack's flag when another is set;
                          // null gives false.
                          return jetpack ? jetpack->IsActive() : ReadOnlyProperty<bool>(false);
                      }) |
                      SwitchLatest() | ToProperty(false)),
      StateEnum(CombineLatest(State, OverrideState) |
                Select([](const std::shared_ptr<ICharacterState>& state, PlayerStateEnum overrideState) {
                    if (overrideState != PlayerStateEnum::None) return overrideState;
                    return state ? state->StateEnum() : PlayerStateEnum::None;
                }) |
                ToProperty(PlayerStateEnum::None)),
      Health(std::move(health)),
      IsDead(Health->IsDead),
      InteractiveAgent(std::move(agent)) {
    InteractiveAgent->OnZonesUpdate
        .Subscribe([this] {
            // Evaluated anew when the agent reports a zone update, not in between.
            _canInteract.Set(InteractiveAgent->GetZone([](const InteractiveZone& zone) {
                return zone.AllowExplicitInteraction();
            }) != nullptr);
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
