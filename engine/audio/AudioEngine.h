#pragma once

#include "engine/audio/AudioOutput.h"

#include <cstdint>
#include <memory>
#include <span>

namespace Engine {

class AudioClip;
class AudioVoice;

// Identifies a sound that is playing or has played.
struct AudioVoiceId {
    // Index of the voice that plays the sound.
    std::uint32_t Index = 0;
    // Different for each sound that was started; 0 means none.
    std::uint32_t Serial = 0;
};

// Plays and mixes all sounds in real time: music plays on while the game is paused. There is at most one
// engine at a time. Main thread only.
class AudioEngine {
public:
    enum class Kind {
        // If the machine has no sound device, the engine logs a warning and works like `None`.
        Speakers,
        // Nothing is played aloud: `RecordedSamples` returns the sound.
        Recorded,
        // Sounds last as long as usual, but nothing is heard.
        None,
    };
    static constexpr int MaxVoices = 48;
    static constexpr int RecordedRate = 44100;

    explicit AudioEngine(Kind kind);
    ~AudioEngine();
    AudioEngine(const AudioEngine&) = delete;
    AudioEngine& operator=(const AudioEngine&) = delete;
    // Null if there is none.
    static AudioEngine* Current();
    // Different for each engine created since the program started.
    int Generation() const { return _generation; }

    // Called once per frame, after the game's own updates.
    void Update(float realSeconds);
    // Pauses all sounds, or resumes them where they stopped: for when the app goes into the background.
    void SetPaused(bool isPaused);
    bool IsPaused() const { return _isPaused; }

    // Where positioned sounds are heard from. Without a listener, distance doesn't matter.
    void SetListener(std::optional<Vector2> position) { _listener = position; }
    // How much of a sound reaches the listener, from 0 to 1.
    float DistanceGain(const AudioOutput& output) const;
    // How far to the left (-1) or right (1) a sound is heard. Sounds without a position or a reach are in the
    // middle (0).
    float Pan(const AudioOutput& output) const;
    // How loud a sound of this `volume` is at the listener, before its group's level is applied.
    float VolumeAtListener(const AudioOutput& output, float volume) const {
        return output.Volume * volume * DistanceGain(output);
    }

    struct PlayOptions {
        bool IsOneShot = false;
        // Factors on the output's own volume and pitch.
        float Volume = 1;
        float Pitch = 1;
        // How long to wait before the sound starts, and the position in the clip from which it then plays.
        float DelaySeconds = 0;
        float FromSeconds = 0;
    };
    // Starts a sound. If all voices are busy, it replaces the softest one-shot, or is dropped if there are no
    // one-shots. The id of a dropped sound has the serial 0.
    //
    // One-shots that start together with similar ones from other sources are softened or dropped, so that ten
    // spikes coming out together don't hurt the ear.
    AudioVoiceId Play(const AudioOutput& output, std::shared_ptr<const AudioClip> clip, PlayOptions options);
    void Pause(AudioVoiceId voice);
    void Resume(AudioVoiceId voice);
    // Fades the sound out quickly.
    void Stop(AudioVoiceId voice);
    void StopAll(const AudioOutput& output);
    void Seek(AudioVoiceId voice, float seconds);
    // Neither paused nor finished. A sound that waits for its delay counts as playing.
    bool IsPlaying(AudioVoiceId voice) const;
    bool IsPaused(AudioVoiceId voice) const;
    float PlaybackSeconds(AudioVoiceId voice) const;
    // The position, in seconds, where a streamed sound (`AudioClip::IsStreamed`) was last stopped; 0 if it
    // never was, or has since played to its end.
    float SecondsAtLastStop(const AudioClip& clip) const;
    // Higher for streamed sounds that started later; 0 for one that never started.
    std::uint32_t StartOrder(const AudioClip& clip) const;
    // Leaves out voices whose sound is fading out.
    int VoicesInUse() const;

    // The sound produced by the latest `Update`: 44100 pairs of left and right samples per second. Only for
    // `Recorded`.
    std::span<const float> RecordedSamples() const;

private:
    struct Backend;

    AudioVoice* Find(AudioVoiceId id) const;
    AudioVoice* AcquireVoice();
    // Returns the factor for a one-shot's volume: from 1, if no other source has just started a similar
    // sound, down to 0, if such sounds are already as loud as the new one.
    float VolumeFactorBesideSimilar(const AudioOutput& output, const AudioClip& clip, float volume) const;
    void StopVoice(AudioVoice& voice);
    void Render(float seconds);

    Kind _kind;
    int _generation;
    bool _isPaused = false;
    std::optional<Vector2> _listener;
    std::uint32_t _lastSerial = 0;
    std::unique_ptr<Backend> _backend;
};

}  // namespace Engine
