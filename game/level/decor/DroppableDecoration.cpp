#include "game/level/decor/DroppableDecoration.h"

#include "engine/base/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/AudioImpactProcessor.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(DroppableDecoration);

void DroppableDecoration::Describe(Description<DroppableDecoration>& fields) {
    fields.Require("Body", &DroppableDecoration::Body)
        .Require("Collider", &DroppableDecoration::Collider)
        .Require("Trigger", &DroppableDecoration::Trigger)
        .Require("View", &DroppableDecoration::View)
        .Add("AngularVelocityMax", &DroppableDecoration::AngularVelocityMax)
        .Add("HideDelay", &DroppableDecoration::HideDelay)
        .Add("HideDuration", &DroppableDecoration::HideDuration);
}

void DroppableDecoration::OnCreated() {
    Collider->SetTrigger(false);
    Trigger->SetTrigger(true);
    _health = CHealth::GetOrCreate({Object(), Collider->Object(), Trigger->Object()});
    _health->AddTo(UntilDestroyed);
    _health->IsDead
        .Subscribe([this](bool isDead) {
            Trigger->SetEnabled(!isDead);
            Collider->SetEnabled(isDead);
            Body->SetKinematic(!isDead);
            if (isDead && !std::exchange(_hasStartedFalling, true)) SpinAndFade();
        })
        .AddTo(UntilDestroyed);
}

void DroppableDecoration::SpinAndFade() {
    Random& random = Random::Visual();
    const float spin = random.Range(0.25f, 1.0f) * AngularVelocityMax;
    Body->SetAngularVelocity(random.Value() > 0.5f ? spin : -spin);
    if (auto* impactSounds = Object().Get<AudioImpactProcessor>()) impactSounds->SetEnabled(true);
    _fadeTween = FadeTo(*View, 0, HideDuration)
                     .Delayed(HideDelay * random.Range(0.5f, 1.5f))
                     .OnStep([this] { FadeChildren(); })
                     .OnEnd([this] { Object().SetActive(false); });
}

// Makes everything that hangs on the decoration fade with it.
void DroppableDecoration::FadeChildren() {
    const float maxAlpha = View->Color.A;
    Object().ForEachBelow<SpriteRenderer>(
        true, [maxAlpha](SpriteRenderer& sprite) { sprite.Color.A = std::min(sprite.Color.A, maxAlpha); });
}

}  // namespace Quarro
