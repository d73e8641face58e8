/*
 * Turns a finished animation clip into an audio event, by looking up the clip's name in `Bindings`
 * and sending the event to the director's model. The subscription lasts until this component is
 * destroyed, so the captured `this` stays valid.
 */
#include "game/audio/AudioSkeletonStateBinder.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(AudioSkeletonStateBinder);

void AudioSkeletonStateBinder::AudioBinding::Describe(Description<AudioBinding>& fields) {
    fields.Add("StateName", &AudioBinding::StateName).Add("Event", &AudioBinding::Event);
}

void AudioSkeletonStateBinder::Describe(Description<AudioSkeletonStateBinder>& fields) {
    fields.Require("Skeleton", &AudioSkeletonStateBinder::Skeleton)
        .Require("AudioDirector", &AudioSkeletonStateBinder::AudioDirector)
        .Add("Bindings", &AudioSkeletonStateBinder::Bindings);
}

void AudioSkeletonStateBinder::OnCreated() {
    Skeleton->Completed
        .Subscribe([this](const Clip* clip) {
            // The name must match exactly. If it is listed twice, only the first entry's event is
            // sent.
            auto binding = std::ranges::find(Bindings, clip->Name, &AudioBinding::StateName);
            if (binding != Bindings.end() && AudioDirector) AudioDirector->Model().Event.Next(binding->Event);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
