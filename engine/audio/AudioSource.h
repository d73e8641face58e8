#pragma once

#include "engine/audio/AudioEngine.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Plays sounds for its object: one clip that can be paused and looped, and any number of one-shots over it.
// Volume, pitch and group apply to all of them. Disabling it ends its sounds.
class AudioSource : public ComponentOf<AudioSource>, public AudioOutput {
public:
    static void Describe(Description<AudioSource>& fields);

    std::shared_ptr<AudioClip> Clip;
    // Starts the clip when enabled; a looping one starts at a random point.
    bool PlaysWhenEnabled = false;

    // Resumes the clip if it is paused. Otherwise starts it from the beginning, or from the position set with
    // `SetPlaybackSeconds` since it stopped.
    void Play(float delaySeconds = 0);
    void Pause();
    void Stop();
    // Whether the clip is playing or waiting for its delay. Ignores one-shots.
    bool IsPlaying() const;
    // Position in the clip; 0 if it has ended or never started.
    float PlaybackSeconds() const;
    void SetPlaybackSeconds(float seconds);

    void PlayOneShot(std::shared_ptr<const AudioClip> clip, float volume = 1, float delaySeconds = 0,
                     float pitch = 1);

    std::optional<Vector2> Position() const override;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    AudioVoiceId _voice;
    // Position from which the next `Play` starts, in seconds.
    float _startSeconds = 0;
};

}  // namespace Engine
