/*
 * Replays each listed animator's current state from a random offset, once, when the component
 * starts. The state itself stays the same, and empty references in the list are skipped.
 */
#include "game/app/animation/AnimatorRandomizer.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro::Utils::Animation {

REGISTER_COMPONENT(AnimatorRandomizer);

void AnimatorRandomizer::Describe(Description<AnimatorRandomizer>& fields) {
    fields.Add("Animators", &AnimatorRandomizer::Animators);
}

void AnimatorRandomizer::OnStarted() {
    for (const Ref<Animator>& animator : Animators) {
        if (animator) animator->Play(animator->State(), Random::Visual().Value());
    }
}

}  // namespace Quarro::Utils::Animation
