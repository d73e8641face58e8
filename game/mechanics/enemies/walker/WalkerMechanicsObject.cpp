/*
 * Ties together the walker's scanner, state machine and stuck processor, which all work on one
 * `_ioModel`. `ConfigureInternal` must run before `Scan` and `Think`, because both dereference
 * optionals that it fills. The scanner writes what it finds, the states move him, and the
 * processor decides whether his collider must be off for a while.
 */
#include "game/mechanics/enemies/walker/WalkerMechanicsObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/EnemyMechanicsItems.h"

namespace Quarro {

REGISTER_COMPONENT(WalkerMechanicsObject);

void WalkerMechanicsObject::Describe(Description<WalkerMechanicsObject>& fields) {
    fields.Include<BotMechanicsObject>().Add("TickPeriod", &WalkerMechanicsObject::TickPeriod);
}

void WalkerMechanicsObject::ConfigureInternal() {
    const auto& item = dynamic_cast<const WalkerMechanicsItem&>(Item());
    _fsm.emplace(_ioModel, BotSettings{item.Velocity});
    _scanner.emplace(WalkerWorldScanner::Config{.Width = 0.4f,
                                                .Height = 0.4f,
                                                .CheckDist = item.ObstacleDetectionDistance,
                                                .MinWalkDist = item.MinWalkDistance,
                                                .IgnoreCliffs = item.IgnoreCliffs});
    ConfigureBot(_ioModel, item.InertiaTime, TickPeriod);
}

void WalkerMechanicsObject::Think(float deltaTime) {
    _fsm->Tick(deltaTime);
    const bool mustFallThrough = _stuckProcessor.Tick(_ioModel, deltaTime);
    // `std::exchange` yields the previous answer, so the collider is switched only when the answer
    // changes, not on every tick.
    if (mustFallThrough != std::exchange(_isColliderOff, mustFallThrough))
        Colliders.front()->SetEnabled(!mustFallThrough);
}

// His bite sounds the same as his death.
void WalkerMechanicsObject::Attack() {
    static const AnimatorKey attack("Attack");
    Animator->SetTrigger(attack);
    PlaySound(AudioEventEnum::Death);
}

}  // namespace Quarro
