#include "game/mechanics/enemies/walker/WalkerMechanicsObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/EnemyMechanicsItems.h"

namespace Quarro {

REGISTER_COMPONENT(WalkerMechanicsObject);

void WalkerMechanicsObject::Describe(Description<WalkerMechanicsObject>& fields) {
    fields.Include<BotMechanicsObject>()
        .Require("Collider", &WalkerMechanicsObject::Collider)
        .Add("TickPeriod", &WalkerMechanicsObject::TickPeriod);
}

void WalkerMechanicsObject::ConfigureInternal() {
    const auto& item = dynamic_cast<const WalkerMechanicsItem&>(Item());
    _fsm.emplace(_io, WalkerSettings{item.Velocity});
    _scanner.emplace(WalkerWorldScanner::Config{.Width = 0.4f,
                                                .Height = 0.4f,
                                                .CheckDist = item.ObstacleDetectionDistance,
                                                .MinWalkDist = item.MinWalkDistance,
                                                .IgnoreCliffs = item.IgnoreCliffs});
    Contract().Simulating.Subscribe([this](bool isOn) { _fsm->IsRunning = isOn; }).AddTo(UntilDestroyed);
    ConfigureBot(_io, {item.InertiaTime, TickPeriod, AudioEventEnum::Death});
}

void WalkerMechanicsObject::Think(float deltaTime) {
    _fsm->Tick(deltaTime);
    Collider->SetEnabled(!_stuck.Tick(_io, deltaTime));
}

}  // namespace Quarro
