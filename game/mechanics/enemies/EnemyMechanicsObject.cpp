/*
 * Ties an enemy's health, damage zones, bouncing platform and armour together through a few
 * reactive values. `ConfigureInternal` builds `_isAlive` from simulation and death, and the
 * subscriptions switch the parts on and off as it changes. Damage dealt by a zone leads to
 * `Attack`, and the first death during simulation starts `Die`, which ends in the subclass's
 * `Vanish`.
 */
#include "game/mechanics/enemies/EnemyMechanicsObject.h"

#include "engine/data/AssetField.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/tiles/CTile.h"
#include "game/level/effects/EnemyDeathEffect.h"
#include "game/level/effects/SpawnEffect.h"
#include "game/mechanics/MechanicsContextModel.h"

namespace Quarro {

static const AnimatorKey AttackKey("Attack"), DieKey("Die");

void EnemyMechanicsObject::Describe(Description<EnemyMechanicsObject>& fields) {
    using Self = EnemyMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Require("Colliders", &Self::Colliders)
        .Add("DamageZones", &Self::DamageZones)
        .Add("BouncingPlatform", &Self::BouncingPlatform)
        .Add("Armor", &Self::Armor)
        .Require("Animator", &Self::Animator)
        .Add("AudioDirector", &Self::AudioDirector)
        .Add("DeathEffectPool", &Self::DeathEffectPool)
        .Add("DeathAnimationDuration", &Self::DeathAnimationDuration);
}

void EnemyMechanicsObject::ConfigureInternal() {
    // The colliders may sit on other objects than his own. All of them get the same contract, so a
    // hit on any part reaches the one health.
    std::vector<ContractTarget> parts{Object()};
    for (const Ref<Collider>& collider : Colliders) parts.emplace_back(collider->Object());
    _health = CHealth::GetOrCreate(parts);
    _health->AddTo(UntilDestroyed);
    Contract().BindHealth(*_health);
    // False until the level runs, so an enemy who is merely placed in the editor has his damage
    // zones disabled.
    _isAlive = CombineLatest(Contract().Simulating, Contract().IsDead) |
               Select([](bool isSimulating, bool isDead) { return isSimulating && !isDead; }) |
               ToProperty(false);

    _isAlive
        .Subscribe([this](bool isAlive) {
            for (const Ref<DealDamageOnTriggerEnter>& zone : DamageZones) zone->SetEnabled(isAlive);
        })
        .AddTo(UntilDestroyed);
    // The attack is only shown here: the zone has already dealt the damage when it emits.
    for (const Ref<DealDamageOnTriggerEnter>& zone : DamageZones)
        zone->OnDamage.Subscribe([this] { Attack(); }).AddTo(UntilDestroyed);
    if (BouncingPlatform) {
        CombineLatest(_isAlive, _isArmored, _isUpright)
            .Subscribe([this](bool isAlive, bool isArmored, bool isUpright) {
                // One can bounce only on a living enemy without armour who is upright. A spider on
                // a ceiling, for instance, has the platform disabled.
                BouncingPlatform->SetEnabled(isAlive && !isArmored && isUpright);
            })
            .AddTo(UntilDestroyed);
        BouncingPlatform->OnBounce
            .Subscribe([this] {
                PlaySound(AudioEventEnum::Bounce);
                // A bounce kills him outright, whatever health he has left.
                _health->KillImmediate.Execute();
            })
            .AddTo(UntilDestroyed);
    }
    // In the editor, a box placed on an enemy can kill him. He mustn't vanish before the level starts.
    (CombineLatest(Contract().Simulating, Contract().IsDead) |
     Where([](bool isSimulating, bool isDead) { return isSimulating && isDead; }) | First())
        .Subscribe([this] { UntilDestroyed.Run(Die(), "dying"); })
        .AddTo(UntilDestroyed);
}

void EnemyMechanicsObject::AddArmorParameter() {
    auto& armoredParameter = AddParameter<BoolObjectParameter>(
        "Armored", BoolObjectParameter::Serialize(false), ConstraintExtensions::Toggle());
    // `_isArmored` also feeds the condition for the bouncing platform, so putting armour on
    // protects him from being killed by a bounce.
    armoredParameter.BoolValue
        .Subscribe([this](bool isOn) {
            _isArmored.Set(isOn);
            for (const Ref<SceneObject>& part : Armor) part->SetActive(isOn);
        })
        .AddTo(UntilDestroyed);
}

void EnemyMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    // Clears the cell he stands in, after the base class has done its own work with the
    // neighbours.
    getTile(GridPosition.Value()).MakeEmpty();
}

void EnemyMechanicsObject::Attack() {
    Animator->SetTrigger(AttackKey);
    PlaySound(AudioEventEnum::MeleeAttack);
}

// Runs at most once, as its subscription takes just the first death.
Task<> EnemyMechanicsObject::Die() {
    // Needs at least one collider. The place is read before the colliders are disabled and before
    // the wait, so the burst appears where he died.
    const Vector2 middle = Colliders.front()->Bounds().Center();
    // From here on he can't touch or block anybody while the death animation plays.
    for (const Ref<Collider>& collider : Colliders) collider->SetEnabled(false);
    for (const Ref<SceneObject>& part : Armor) part->SetActive(false);
    Animator->SetTrigger(DieKey);
    PlaySound(AudioEventEnum::Death);
    // Published before the wait, so listeners hear of the death at once and while the object is
    // still there.
    Context().Publish<EnemyKilledEvent>(Ref<MechanicsSceneObject>(*this));
    co_await Delay(DeathAnimationDuration);
    // Without an effect to spawn, he just vanishes.
    if (auto* burst = SpawnEffect<EnemyDeathEffect>(DeathEffectPool, GetWorld())) {
        burst->Object().SetPosition(Vector3(middle));
        burst->Play();
    }
    Vanish();
}

}  // namespace Quarro
