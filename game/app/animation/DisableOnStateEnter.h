#pragma once

#include "engine/animation/AnimatorPlan.h"
#include "game/Namespaces.h"

namespace Quarro::Utils::Animation {

// An action for animator states such as "Hidden": entering the state deactivates the animator's object.
class DisableOnStateEnter : public AnimatorAction {
public:
    static void Describe(Description<DisableOnStateEnter>&) {}

    void OnEntered(Animator& animator) const override;
};

}  // namespace Quarro::Utils::Animation
