#pragma once

#include "engine/animation/Animator.h"
#include "game/level/hints/HintModel.h"

#include <vector>

namespace Quarro {

// Animated pictures that show how to use the controls of one kind of device.
class AnimatedControlHints : public ComponentOf<AnimatedControlHints> {
public:
    // Maps a hint to the animator parameter that shows it.
    struct HintAnimationEntry {
        static void Describe(Description<HintAnimationEntry>& fields);
        ControlHintEnum Type = ControlHintEnum::None;
        std::string AnimationKey;
    };

    static void Describe(Description<AnimatedControlHints>& fields);

    // Shows or hides a hint. Does nothing if the hint has no animation.
    void ToggleHint(const ControlHintChange& change);

private:
    Ref<Animator> _animator;
    std::vector<HintAnimationEntry> _animations;
};

}  // namespace Quarro
