#pragma once

#include "engine/animation/Animator.h"
#include "game/level/hints/HintModel.h"

#include <vector>

namespace Quarro {

// Pictures that show how something is done on one kind of device.
class AnimatedControlHints : public ComponentOf<AnimatedControlHints> {
public:
    // Which parameter of the animator shows a hint.
    struct HintAnimationEntry {
        static void Describe(Description<HintAnimationEntry>& fields);
        ControlHintEnum Type = ControlHintEnum::None;
        std::string AnimationKey;
    };

    static void Describe(Description<AnimatedControlHints>& fields);

    // Hints without a picture are left out.
    void ToggleHint(const ControlHintChange& change);

private:
    Ref<Animator> _animator;
    std::vector<HintAnimationEntry> _animations;
};

}  // namespace Quarro
