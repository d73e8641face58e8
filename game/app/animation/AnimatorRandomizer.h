#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <vector>

namespace Engine {
class Animator;
}

namespace Quarro::Utils::Animation {

// Starts each of its animators at a random point of the current clip, so that they don't move in step.
class AnimatorRandomizer : public ComponentOf<AnimatorRandomizer> {
public:
    static void Describe(Description<AnimatorRandomizer>& fields);

    std::vector<Ref<Animator>> Animators;

    void OnStarted() override;
};

}  // namespace Quarro::Utils::Animation
