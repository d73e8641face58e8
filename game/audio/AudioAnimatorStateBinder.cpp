/*
 * Polls an animator on a repeating timer and turns changes of its state into events on the
 * `AudioDirector`'s model. `OnCreated` sets up one remembered state per binding and starts the
 * timer. Each check compares these with the animator's layers and sends an event only where
 * something changed.
 */
#include "game/audio/AudioAnimatorStateBinder.h"

#include "engine/base/Random.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(AudioAnimatorStateBinder);

void AudioAnimatorStateBinder::AudioBinding::Describe(Description<AudioBinding>& fields) {
    fields.Add("Type", &AudioBinding::Type)
        .Add("StateName", &AudioBinding::StateName)
        .Add("Event", &AudioBinding::Event);
}

void AudioAnimatorStateBinder::Describe(Description<AudioAnimatorStateBinder>& fields) {
    fields.Require("Animator", &AudioAnimatorStateBinder::Animator)
        .Require("AudioDirector", &AudioAnimatorStateBinder::AudioDirector)
        .Add("Bindings", &AudioAnimatorStateBinder::Bindings);
}

void AudioAnimatorStateBinder::OnCreated() {
    // `UpdateSounds` uses the same index for both lists, so `Bindings` must not grow after this.
    for (const AudioBinding& binding : Bindings) _states.push_back({AnimatorKey(binding.StateName)});
    // Spreads the checks of different binders over the frames.
    float firstDelay = Random::Visual().Range(0.0f, static_cast<float>(SecondsBetweenChecks));
    Timer(firstDelay, SecondsBetweenChecks, TimeKind::Game)
        .Subscribe([this] { UpdateSounds(); })
        .AddTo(UntilDestroyed);
}

bool AudioAnimatorStateBinder::IsInState(AnimatorKey state) const {
    // A match on one layer is enough, whichever it is.
    for (std::size_t layer = 0; layer < Animator->LayerCount(); ++layer) {
        if (Animator->State(layer) == state) return true;
    }
    return false;
}

void AudioAnimatorStateBinder::UpdateSounds() {
    if (!Animator || !AudioDirector) return;
    for (std::size_t i = 0; i < Bindings.size(); ++i) {
        bool isActive = IsInState(_states[i].Key);
        // Stores the new result while testing the old one. `WasActive` begins as false, so a state
        // that is already active at the first check counts as just begun.
        if (isActive == std::exchange(_states[i].WasActive, isActive)) continue;
        if (Bindings[i].Type == AudioBindingTypeEnum::Toggle)
            AudioDirector->Model().ToggleEvent.Next({Bindings[i].Event, isActive});
        else if (isActive)
            AudioDirector->Model().Event.Next(Bindings[i].Event);
    }
}

}  // namespace Quarro
