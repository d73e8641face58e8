#pragma once

#include "engine/audio/AudioEngine.h"
#include "engine/audio/AudioStream.h"

#include <memory>

namespace Engine {

// One OpenAL source and the sound that it plays.
class AudioVoice {
public:
    // All voices can share one OpenAL filter: attaching it to a source copies the filter's settings.
    explicit AudioVoice(unsigned filter);
    ~AudioVoice();
    AudioVoice(const AudioVoice&) = delete;
    AudioVoice& operator=(const AudioVoice&) = delete;

    // Another thread feeds the streams. Hold the engine's `StreamsLock` to call `Begin`, `End`, `Pause`,
    // `Resume` or `Seek`, and to call `Update` if the voice has a `Stream`.
    void Begin(const AudioOutput& output, std::shared_ptr<const AudioClip> clip,
               const AudioEngine::PlayOptions& options);
    void End();
    // Detaches the voice from its output. The sound then fades out instead of breaking off.
    void FadeOut();
    void Pause() { IsPaused = true; }
    void Resume();
    void Seek(float seconds);

    // Advances the voice and applies its output's settings.
    void Update(float realSeconds);
    // Whether the sound has ended, judged by elapsed time, so that it ends in the same frame on every
    // machine. The speakers may still be playing the last of it: see `IsStillHeard`.
    bool HasEnded() const;
    bool IsStillHeard() const;
    float PlaybackSeconds() const { return static_cast<float>(_position); }
    bool IsFree() const { return !_clip; }
    const std::string& ClipName() const;
    // Whether the voice started the same kind of sound as `clip` so recently that both would be heard as one.
    bool HasJustStartedSimilar(const AudioClip& clip) const;

    // Null if the voice is free or its sound is fading out.
    const AudioOutput* Output = nullptr;
    // Different for each sound, so that the `AudioVoiceId` of an earlier sound doesn't find this one.
    std::uint32_t Serial = 0;
    bool IsOneShot = false;
    bool IsPaused = false;
    // Volume last passed to OpenAL.
    float Gain = 0;
    // Volume before the group's level and any fading are applied.
    float VolumeAtListener = 0;
    // From -1 on the left to 1 on the right.
    float Pan = 0;
    std::unique_ptr<AudioStream> Stream;

private:
    // For clips that aren't streamed: attaches the samples to the source if they are ready.
    void TryAttachSamples();
    void PlaySource();
    void PauseSource();
    void ApplySettings();

    unsigned _filter;
    unsigned _source = 0;
    std::shared_ptr<const AudioClip> _clip;
    float _volumeFactor = 1;
    float _pitchFactor = 1;
    // Settings as last read from the output.
    std::shared_ptr<const AudioGroup> _group;
    bool _shouldLoop = false;
    // Falls from 1 to 0 while the sound fades out.
    float _fade = 1;
    bool _hasPlayed = false;
    // Whether OpenAL is playing the sound, or would be if it had the samples.
    bool _isRunning = false;
    bool _hasSamples = false;
    // Position from which to play once the samples are attached, in seconds.
    float _startSeconds = 0;
    float _delaySeconds = 0;
    // Current position in the clip, in seconds.
    double _position = 0;
    // Settings last applied to the OpenAL source.
    float _appliedTreble = 1;
    float _appliedPitch = 1;
    float _appliedPan = 0;
    bool _appliedLoop = false;
};

}  // namespace Engine
