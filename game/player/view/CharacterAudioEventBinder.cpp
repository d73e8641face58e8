#include "game/player/view/CharacterAudioEventBinder.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CharacterAudioEventBinder);

void CharacterAudioEventBinder::Describe(Description<CharacterAudioEventBinder>& fields) {
    fields.Add("Exposer", &CharacterAudioEventBinder::Exposer)
        .Require("AudioDirector", &CharacterAudioEventBinder::AudioDirector)
        .Add("EventsToBind", &CharacterAudioEventBinder::EventsToBind);
}

void CharacterAudioEventBinder::OnCreated() {
    if (!Exposer) Exposer = Object().Need<CharacterAudioEventExposer>();
    Exposer->AsStream()
        .Subscribe([this](CharacterAudioEventEnum event) {
            if (std::ranges::count(EventsToBind, event))
                AudioDirector->Model().Event.Next(ToAudioEvent(event));
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
