/*
 * Switches off the whole object that owns the animator, not just the animator, when a state with
 * this action is entered.
 */
#include "game/app/animation/DisableOnStateEnter.h"

#include "engine/animation/Animator.h"
#include "engine/data/TypeRegistry.h"

namespace Quarro::Utils::Animation {

REGISTER_TYPE(AnimatorAction, DisableOnStateEnter, "DisableOnStateEnter");

void DisableOnStateEnter::OnEntered(Animator& animator) const { animator.Object().SetActive(false); }

}  // namespace Quarro::Utils::Animation
