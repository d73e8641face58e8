/*
 * Triggers the bounce animation and sound when the platform reports a bounce, and an idle
 * animation after a spell of rest. Both share `_nextIdleTime`: `OnFrame` pushes it forward as long
 * as the trampoline isn't at rest, and a bounce does so too, so the idle animation waits for a
 * full quiet period.
 */
#include "game/mechanics/boxes/Trampoline.h"

#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/mechanics/CMechanics.h"

namespace Quarro {

REGISTER_COMPONENT(Trampoline);

static const AnimatorKey Bounce("Bounce"), Idle("Idle");

void Trampoline::Describe(Description<Trampoline>& fields) {
    fields.Require("BouncingPlatform", &Trampoline::BouncingPlatform)
        .Require("ActiveBody", &Trampoline::ActiveBody)
        .Add("Animator", &Trampoline::Animator)
        .Add("AudioDirector", &Trampoline::AudioDirector)
        .Add("IdlePeriod", &Trampoline::IdlePeriod);
}

void Trampoline::OnCreated() {
    _contract = CMechanics::GetOrCreate(*this);
    // The first wait is anything from zero to a full period, so trampolines created together don't
    // play in step.
    _nextIdleTime = Clocks::Current().Now() + Random::Visual().Range(0.0f, IdlePeriod);
    BouncingPlatform->OnBounce
        .Subscribe([this] {
            if (Animator) Animator->SetTrigger(Bounce);
            if (AudioDirector) AudioDirector->Model().Event.Next(AudioEventEnum::Bounce);
            DelayIdleAnimation();
        })
        .AddTo(UntilDestroyed);
}

void Trampoline::DelayIdleAnimation() {
    // With a period of 10, the next idle animation comes after 9 to 11 seconds.
    _nextIdleTime = Clocks::Current().Now() + IdlePeriod * Random::Visual().Range(0.9f, 1.1f);
}

bool Trampoline::IsAtRest() const {
    // Compared with the squared length, so the limit is a speed of 0.5.
    constexpr float MaxSqrSpeed = 0.25f;
    return _contract->DropState.Value() == TileObjectStateEnum::Dropped &&
           BouncingPlatform->GetBodiesInside() == 0 && ActiveBody->Velocity().SqrLength() <= MaxSqrSpeed;
}

void Trampoline::OnFrame() {
    if (!IsAtRest()) return DelayIdleAnimation();
    if (Clocks::Current().Now() < _nextIdleTime) return;
    if (Animator) Animator->SetTrigger(Idle);
    DelayIdleAnimation();
}

}  // namespace Quarro
