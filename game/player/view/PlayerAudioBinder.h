#pragma once

#include "game/audio/AudioDirector.h"
#include "game/player/PlayerModel.h"
#include "game/player/view/CharacterAudioEventExposers.h"

namespace Quarro {

class AudioContextModel;
class LevelBuilderModel;

// Lets Pelko be heard: his clips tell his steps and strokes, his state the rest.
class PlayerAudioBinder : public ComponentOf<PlayerAudioBinder> {
public:
    static void Describe(Description<PlayerAudioBinder>& fields);

    Ref<AudioDirector> Audio;
    // Have other steps: on soil without a lawn, and on whatever is hard. None: they sound as on a lawn.
    Ref<AudioDirector> OnEarth;
    Ref<AudioDirector> OnStone;
    Ref<AnimatorCharacterAudioEventExposer> AnimatorEventExposer;

    // Without a level there is no lawn.
    void Configure(const PlayerModel& model, AudioContextModel& context, const LevelBuilderModel* level);

    void OnFrame() override;

private:
    AudioDirector& Below() const;
    void Toggle(AudioEventEnum event, bool isOn) { Audio->Model().ToggleEvent.Next({event, isOn}); }

    const LevelBuilderModel* _level = nullptr;
    Held<IReadOnlyCharacterContext> _character;
    Held<IReadOnlyPhysicsContext> _physics;
    bool _isSliding = false;
};

}  // namespace Quarro
