#pragma once

#include "engine/animation/AnimatorPlan.h"
#include "game/Namespaces.h"

namespace Quarro::Utils::Animation {

// Deactivates the animator's object when the state with this action is entered, such as "Hidden".
class DisableOnStateEnter : public AnimatorAction {
public:
    static void Describe(Description<DisableOnStateEnter>&) {}

    void OnEntered(Animator& animator) const override;
};

}  // namespace Quarro::Utils::Animation
