#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <vector>

namespace Engine {
class Animator;
}

namespace Quarro::Utils::Animation {

// Lets each of these animators begin somewhere within its state, so that several don't move as one.
class AnimatorRandomizer : public ComponentOf<AnimatorRandomizer> {
public:
    static void Describe(Description<AnimatorRandomizer>& fields);

    std::vector<Ref<Animator>> Animators;

    void OnStarted() override;
};

}  // namespace Quarro::Utils::Animation
