/*
 * Announces each rocket launch, then places, configures and launches the rocket that the base
 * class spawned inactive; the horizontal one first waits for an animation.
 */
#include "game/level/play/boosts/RocketBoostControllers.h"

#include "game/level/BoostContextModel.h"

namespace Quarro {

void HorizontalRocketBoostController::ActivateRocket(HorizontalRocketBoostObject& rocket) {
    Context.Publish<HorizontalRocketLaunchEvent>();
    Timer(Item->AnimationSpawnDelay)
        .Subscribe([this, rocket = Ref(rocket)] {
            // The rocket may be destroyed during the delay. If the boost ends first, the launch is
            // cancelled.
            if (!rocket) return;
            rocket->Object().SetActive(true);
            // Position and direction are read only now, so they match where the player stands and
            // looks after the delay.
            rocket->PlaceBeside(Player, Item->Offset);
            rocket->Configure(*Item, Context);
            // Mirrors the rocket, since it would be upside down if it were turned.
            rocket->Object().SetLocalScale({LookDirectionX(), 1});
            rocket->Launch(*Item, {LookDirectionX(), 0});
        })
        .AddTo(UntilDisposed);
}

void VerticalRocketBoostController::ActivateRocket(VerticalRocketBoostObject& rocket) {
    Context.Publish<VerticalRocketLaunchEvent>();
    rocket.Object().SetActive(true);
    rocket.PlaceBeside(Player, Item->Offset);
    rocket.Configure(*Item, Context);
    rocket.ThrowAndLaunch(LookDirectionX(), *Item);
}

}  // namespace Quarro
