#pragma once

#include "game/audio/AudioDirector.h"
#include "game/player/view/CharacterAudioEventExposers.h"

#include <vector>

namespace Quarro {

// Plays the sounds in `EventsToBind` when a figure's animation clips ask for them.
class CharacterAudioEventBinder : public ComponentOf<CharacterAudioEventBinder> {
public:
    static void Describe(Description<CharacterAudioEventBinder>& fields);

    // Where the events come from. Defaults to the exposer on this object.
    Ref<CharacterAudioEventExposer> Exposer;
    Ref<Quarro::AudioDirector> AudioDirector;
    std::vector<CharacterAudioEventEnum> EventsToBind;

    void OnCreated() override;
};

}  // namespace Quarro
