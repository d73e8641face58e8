#pragma once

#include "engine/audio/AudioEngine.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Plays sounds for its object: one clip that can be paused and repeated, and any number of one-shots over it.
// Volume, pitch and group hold for all of them. Switched off, it is silent, and its sounds end.
class AudioSource : public ComponentOf<AudioSource>, public AudioOutput {
public:
    static void Describe(Description<AudioSource>& fields);

    std::shared_ptr<AudioClip> Clip;
    // Begins as soon as it is active; one that repeats, anywhere in its clip.
    bool PlayOnEnabled = false;

    // From the start, or from where it was paused.
    void Play(float delaySeconds = 0);
    void Pause();
    void Stop();
    // Neither paused nor at its end; one-shots do not count.
    bool IsPlaying() const;
    // Where the clip is, 0 once it has ended.
    float Seconds() const;
    void SetSeconds(float seconds);

    void PlayOneShot(std::shared_ptr<const AudioClip> clip, float volume = 1, float delaySeconds = 0,
                     float pitch = 1);

    std::optional<Vector2> Place() const override;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    AudioVoiceId _voice;
    // Where to begin if it does not play yet.
    float _from = 0;
};

}  // namespace Engine
