/*
 * Takes a hanging spike through the states Scanning, FallDelay, Falling and Broken. While it
 * scans, a timer casts rays downwards, and a target below starts ShakeAndFall. When the body's
 * health runs out, Break starts, whatever the state is. Both change `_state`, and the subscription
 * to it calls ApplyState, which switches physics, damage and animation together.
 */
#include "game/mechanics/spikes/SpikeDropMechanicsObject.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Random.h"
#include "engine/flow/Operators.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"

#include <array>

namespace Quarro {

REGISTER_COMPONENT(SpikeDropMechanicsObject);

static const AnimatorKey SpikeStateKey("State"), SpikeHasHitKey("HasHit");

void SpikeDropMechanicsObject::Describe(Description<SpikeDropMechanicsObject>& fields) {
    using Self = SpikeDropMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Require("DamageTriggers", &Self::DamageTriggers)
        .Require("Body", &Self::Body)
        .Require("Collider", &Self::Collider)
        .Require("GraphicsBase", &Self::GraphicsBase)
        .Require("Animator", &Self::Animator)
        .Add("AudioDirector", &Self::AudioDirector)
        .Add("ShakeDuration", &Self::ShakeDuration)
        .Add("SolidMask", &Self::SolidMask)
        .Add("TargetMask", &Self::TargetMask);
}

void SpikeDropMechanicsObject::ConfigureInternal() {
    Transformations
        .Subscribe([this](const TransformationSettings& settings) {
            ScaleTarget().SetLocalScale(settings.ScaleAndFlip(Vector2::One()));
        })
        .AddTo(UntilDestroyed);
    _health = CHealth::GetOrCreate(*Body);
    _health->AddTo(UntilDestroyed);
    Contract().BindHealth(*_health);
    _state.Subscribe([this](StateEnum state) { ApplyState(state); }).AddTo(UntilDestroyed);
    // Nothing here sets the flag back to false, so one hit marks the spike for good.
    for (const Ref<DealDamageOnTriggerEnter>& trigger : DamageTriggers)
        trigger->OnDamage.Subscribe([this] { Animator->SetBool(SpikeHasHitKey, true); })
            .AddTo(UntilDestroyed);
    (_health->IsDead | Where([](bool isDead) { return isDead; }) | First())
        .Subscribe([this] { UntilDestroyed.Run(Break(), "breaking a spike"); })
        .AddTo(UntilDestroyed);
    StartScanning();
}

void SpikeDropMechanicsObject::ApplyState(StateEnum state) {
    const bool isFalling = state == StateEnum::Falling;
    // Before the fall the body has to hang still, and once broken the spike must neither move nor
    // hurt. So Falling is the only state with physics and damage.
    Body->SetSimulated(isFalling);
    for (const Ref<DealDamageOnTriggerEnter>& trigger : DamageTriggers) trigger->SetEnabled(isFalling);
    // The animator gets the enum's number, for example 2 for Falling. Renumbering the enum changes
    // what the animator sees.
    Animator->SetInt(SpikeStateKey, static_cast<int>(state));
}

void SpikeDropMechanicsObject::StartScanning() {
    constexpr float Period = 0.1f;
    // The random first delay spreads the ray casts of several spikes over time, so that they don't
    // all scan in the same step.
    Timer(Random::Gameplay().Range(0.0f, Period), Period, TimeKind::Game)
        .Subscribe([this] {
            // The timer runs on until the spike is destroyed, so each tick has to check the state.
            bool isScanning = Contract().Simulating.Value() && _state.Value() == StateEnum::Scanning;
            if (isScanning && IsSomebodyBelow()) UntilDestroyed.Run(ShakeAndFall(), "dropping a spike");
        })
        .AddTo(UntilDestroyed);
}

bool SpikeDropMechanicsObject::IsSomebodyBelow() const {
    const Rect bounds = Collider->Bounds();
    // If the collider spans x from 2 to 3 with its lower edge at y = 7, the rays start at (2.5,
    // 7), (2, 7) and (3, 7). One ray that finds a target is enough.
    return CastFromPoint({bounds.Center().X, bounds.Y}) || CastFromPoint({bounds.X, bounds.Y}) ||
           CastFromPoint({bounds.Max().X, bounds.Y});
}

bool SpikeDropMechanicsObject::CastFromPoint(Vector2 point) const {
    constexpr float Distance = 10;
    std::array<PhysicsHit, 20> buffer;
    // The solid layers are included so that a floor above the target becomes the first hit, which
    // then fails the layer test below.
    const auto hits = GetWorld().System<Physics>().RayCast(
        point, {0, -1}, Distance, buffer,
        {.Layers = SolidMask.Bits | TargetMask.Bits, .IncludesTriggers = false});
    // There must be a second hit, the ground below the target: the spike ignores targets above an abyss.
    return hits.size() >= 2 && hits[0].Collider && TargetMask.Has(hits[0].Collider->Object().Layer());
}

Task<> SpikeDropMechanicsObject::ShakeAndFall() {
    // Leaving Scanning before the first wait keeps later timer ticks from starting a second drop.
    _state.Set(StateEnum::FallDelay);
    PlaySound(AudioEventEnum::Custom1);
    // Detached, so that the shake runs during the delay below. Both last `ShakeDuration`.
    ShakePosition(*GraphicsBase, {0.1f, 0.03f}, ShakeDuration, {.FadesOut = false}).Detach();
    co_await Delay(ShakeDuration);
    // The health may have run out during the shake. Without this check, a spike that is already
    // Broken would start to fall.
    if (_state.Value() == StateEnum::FallDelay) _state.Set(StateEnum::Falling);
}

Task<> SpikeDropMechanicsObject::Break() {
    // The spike breaks after this yield, not in the middle of the notification that its health ran
    // out.
    co_await Yield();
    _state.Set(StateEnum::Broken);
    GraphicsBase->SetActive(false);
    PlaySound(AudioEventEnum::GroundImpact);
}

}  // namespace Quarro
