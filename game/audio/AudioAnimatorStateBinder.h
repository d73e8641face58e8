#pragma once

#include "engine/animation/Animator.h"
#include "game/audio/AudioDirector.h"

namespace Quarro {

// When a sound plays: `Trigger` once when the state begins, `Toggle` for as long as the state lasts.
NAMED_ENUM(AudioBindingTypeEnum, Trigger = 0, Toggle = 1)

// Plays sounds for an animator's states, so that the object needs no code for them.
class AudioAnimatorStateBinder : public ComponentOf<AudioAnimatorStateBinder> {
public:
    // A state that lasts for less than this may not be noticed.
    static constexpr double SecondsBetweenChecks = 0.03;

    struct AudioBinding {
        static void Describe(Description<AudioBinding>& fields);
        AudioBindingTypeEnum Type = AudioBindingTypeEnum::Trigger;
        std::string StateName;
        AudioEventEnum Event = AudioEventEnum::None;
    };
    static void Describe(Description<AudioAnimatorStateBinder>& fields);

    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    std::vector<AudioBinding> Bindings;

    void OnCreated() override;

private:
    struct State {
        AnimatorKey Key;
        bool WasActive = false;
    };
    void UpdateSounds();
    bool IsInState(AnimatorKey state) const;

    // One per binding, in the same order.
    std::vector<State> _states;
};

}  // namespace Quarro
