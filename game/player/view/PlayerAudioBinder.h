#pragma once

#include "game/audio/AudioDirector.h"
#include "game/player/PlayerModel.h"
#include "game/player/view/CharacterAudioEventExposers.h"

namespace Quarro {

class AudioContextModel;
class LevelBuilderModel;

// Plays Pelko's sounds. His animation clips trigger most of them; flying, sliding, getting a shield and
// coming back to life trigger the others.
class PlayerAudioBinder : public ComponentOf<PlayerAudioBinder> {
public:
    static void Describe(Description<PlayerAudioBinder>& fields);

    Ref<AudioDirector> Audio;
    // For steps on earth without a lawn. Defaults to `Audio`.
    Ref<AudioDirector> EarthStepAudio;
    // For steps on hard ground. Defaults to `Audio`.
    Ref<AudioDirector> StoneStepAudio;
    Ref<AnimatorCharacterAudioEventExposer> AnimatorEventExposer;

    // `level` says which tiles have a lawn. If it is null, none do.
    void Configure(const PlayerModel& model, AudioContextModel& context, const LevelBuilderModel* level);

    void OnFrame() override;

private:
    AudioDirector& StepAudio() const;
    void Toggle(AudioEventEnum event, bool isOn) { Audio->Model().ToggleEvent.Next({event, isOn}); }

    const LevelBuilderModel* _level = nullptr;
    Held<IReadOnlyCharacterContext> _character;
    Held<IReadOnlyPhysicsContext> _physics;
    bool _isSliding = false;
};

}  // namespace Quarro
