#include "game/mechanics/conveyors/ConveyorBuilder.h"

#include "engine/physics/Collider.h"
#include "game/app/App.h"

#include <algorithm>

namespace Quarro {

ConveyorBuilder::ConveyorBuilder() {
    App::FixedScheduler().Subscribe([this] { Tick(); }).AddTo(_disposables);
}

template <class Contract, class MakeMotor>
void ConveyorBuilder::Carry(Contract& who, const ConveyorTileMechanicsItem& belt, MakeMotor make) {
    auto target = std::ranges::find(_targets, static_cast<Link*>(&who),
                                    [](const Target& each) { return each.Who.Get(); });
    if (target == _targets.end()) {
        std::unique_ptr<IConveyorMotor> motor = make();
        if (!motor) return;
        target = _targets.insert(target, {Held<Link>(&who), std::move(motor)});
    }
    if (!std::exchange(target->Belt, &belt)) target->Motor->SetActive(true);
}

void ConveyorBuilder::Carry(Collider& collider, const ConveyorTileMechanicsItem& belt) {
    if (auto* character = CCharacter::TryGet(collider)) {
        if (!belt.AffectsCharacters) return;
        Carry(*character, belt, [&]() -> std::unique_ptr<IConveyorMotor> {
            auto* rider = CDynamicPlatformTarget::TryGet(collider);
            return rider ? std::make_unique<CharacterConveyorMotor>(*character, *rider) : nullptr;
        });
    } else if (auto* receiver = CPushReceiver::TryGet(collider); receiver && belt.AffectsMechanics) {
        Carry(*receiver, belt, [&]() -> std::unique_ptr<IConveyorMotor> {
            Rigidbody* body = collider.Body();
            return body ? std::make_unique<MechanicsConveyorMotor>(*receiver, *body) : nullptr;
        });
    }
}

void ConveyorBuilder::Tick() {
    // Who has ended is carried no longer.
    std::erase_if(_targets, [](const Target& each) { return each.Who->IsCut(); });
    for (Target& each : _targets) {
        const ConveyorTileMechanicsItem* belt = std::exchange(each.Belt, nullptr);
        if (belt) {
            each.Motor->Tick(*belt, Clocks::Current().Delta());
        } else {
            each.Motor->SetActive(false);
        }
    }
}

}  // namespace Quarro
