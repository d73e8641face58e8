/*
 * Gives loose objects their shared parts: health, platform, mass, shadow, landing events and, if
 * armed, explosions. `OnCreated` makes the health and platform contracts and leaves the body
 * kinematic. Derived classes then call `ConfigureLooseObject`, and also `Arm` if the object can
 * explode; neither of them makes the body dynamic directly. The subscriptions made here last until
 * the object is destroyed.
 */
#include "game/mechanics/boxes/LooseMechanicsObject.h"

#include "engine/data/Describe.h"
#include "engine/scene/RefField.h"
#include "game/content/items/ExplosiveSettings.h"
#include "game/level/bodies/CPlatform.h"
#include "game/mechanics/MechanicsContextModel.h"

namespace Quarro {

void LooseMechanicsObject::Describe(Description<LooseMechanicsObject>& fields) {
    using Self = LooseMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Require("ActiveBody", &Self::ActiveBody)
        .Require("ImpactTrigger", &Self::ImpactTrigger)
        .Require("BodySwitcher", &Self::BodySwitcher)
        .Add("Shadow", &Self::Shadow)
        .Add("AudioDirector", &Self::AudioDirector)
        .Add("Colliders", &Self::Colliders)
        .Add("Explosive", &Self::Explosive);
}

void LooseMechanicsObject::OnCreated() {
    std::vector<ContractTarget> contractTargets{Object(), ActiveBody->Object()};
    // The health and the platform are both made for this whole list, so a hit on one of the
    // colliders counts against the same health as a hit on the body.
    for (const Ref<Collider>& collider : Colliders) contractTargets.emplace_back(collider->Object());
    Held<CPlatform> platform = CPlatform::GetOrCreate(contractTargets);
    platform->Configure(PlatformOptionsEnum::AllowHeavyObjectFix, ActiveBody);
    platform->AddTo(UntilDestroyed);
    _health = CHealth::GetOrCreate(contractTargets);
    _health->AddTo(UntilDestroyed);
    Contract().BindHealth(*_health);
    ActiveBody->SetKinematic(true);
}

void LooseMechanicsObject::ConfigureLooseObject(float mass) {
    ActiveBody->SetMass(mass);
    BodySwitcher->Configure(Contract());
    if (Shadow) {
        // The flag is true only for an object that is alive and has dropped. It starts as false,
        // so there is no shadow to show before the first values arrive.
        Shadow->BindBody(CombineLatest(Contract().IsDead, Contract().DropState) |
                         Select([](bool isDead, TileObjectStateEnum drop) {
                             return !isDead && drop == TileObjectStateEnum::Dropped;
                         }) |
                         ToProperty(false));
    }
    ImpactTrigger
        ->Subscribe([this](float height) {
            Context().Publish<FallEvent>(Ref<MechanicsSceneObject>(*this), ActiveBody->Position(), height);
            // The threshold limits the sound, not the event. A fall of 0.3 publishes a `FallEvent`
            // in silence, and so does one of exactly 0.5.
            constexpr float MinAudibleHeight = 0.5f;
            if (AudioDirector && height > MinAudibleHeight)
                AudioDirector->Model().Event.Next(AudioEventEnum::GroundImpact);
        })
        .AddTo(UntilDestroyed);
}

void LooseMechanicsObject::Arm(const std::shared_ptr<const ExplosiveSettings>& settings) {
    // Both may be unset on objects that don't explode, so this is checked here, before the two are
    // dereferenced below.
    if (!Explosive || !settings) throw std::runtime_error("dynamite needs an Explosive and its settings");
    Explosive->Configure(*settings, Contract());
    Explosive->OnExplode
        .Subscribe([this] {
            if (AudioDirector) AudioDirector->Model().Event.Next(AudioEventEnum::Explosion);
            Context().Publish<ExplosionEvent>(Ref<MechanicsSceneObject>(*this),
                                              ActiveBody->Object().Position().XY());
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
