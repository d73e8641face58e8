/*
 * Switches control hints on and off through bools on an animator. `_animations` maps a hint type
 * to the key of its bool, and `ToggleHint` looks the key up for each change.
 */
#include "game/input/controls/AnimatedControlHints.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(AnimatedControlHints);

void AnimatedControlHints::HintAnimationEntry::Describe(Description<HintAnimationEntry>& fields) {
    fields.Add("Type", &HintAnimationEntry::Type).Add("AnimationKey", &HintAnimationEntry::AnimationKey);
}

void AnimatedControlHints::Describe(Description<AnimatedControlHints>& fields) {
    fields.Require("Animator", &AnimatedControlHints::_animator)
        .Add("Animations", &AnimatedControlHints::_animations);
}

void AnimatedControlHints::ToggleHint(const ControlHintChange& change) {
    // The first entry of the type counts; a hint without an entry is ignored.
    auto entry = std::ranges::find(_animations, change.Hint, &HintAnimationEntry::Type);
    if (entry != _animations.end()) _animator->SetBool(AnimatorKey(entry->AnimationKey), change.IsActive);
}

}  // namespace Quarro
