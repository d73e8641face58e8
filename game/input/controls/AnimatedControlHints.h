#pragma once

#include "engine/animation/Animator.h"
#include "game/level/hints/HintModel.h"

#include <vector>

namespace Quarro {

// Animated pictures that show how to use the controls of one kind of device.
class AnimatedControlHints : public ComponentOf<AnimatedControlHints> {
public:
    // The animator's parameter that shows a hint.
    struct HintAnimationEntry {
        static void Describe(Description<HintAnimationEntry>& fields);
        ControlHintEnum Type = ControlHintEnum::None;
        std::string AnimationKey;
    };

    static void Describe(Description<AnimatedControlHints>& fields);

    // Hints without a picture are ignored.
    void ToggleHint(const ControlHintChange& change);

private:
    Ref<Animator> _animator;
    std::vector<HintAnimationEntry> _animations;
};

}  // namespace Quarro
