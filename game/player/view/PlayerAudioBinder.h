#pragma once

#include "game/audio/AudioDirector.h"
#include "game/player/PlayerModel.h"
#include "game/player/view/CharacterAudioEventExposers.h"

namespace Quarro {

class AudioContextModel;

// Lets Pelko be heard: his clips tell his steps and strokes, his state the rest.
class PlayerAudioBinder : public ComponentOf<PlayerAudioBinder> {
public:
    static void Describe(Description<PlayerAudioBinder>& fields);

    Ref<AudioDirector> Audio;
    Ref<AnimatorCharacterAudioEventExposer> AnimatorEventExposer;

    void Configure(const PlayerModel& model, AudioContextModel& context);

    void OnFrame() override;

private:
    void Toggle(AudioEventEnum event, bool isOn) { Audio->Model().ToggleEvent.Next({event, isOn}); }

    Held<IReadOnlyCharacterContext> _character;
    Held<IReadOnlyPhysicsContext> _physics;
    bool _isSliding = false;
};

}  // namespace Quarro
