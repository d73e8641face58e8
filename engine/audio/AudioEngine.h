#pragma once

#include "engine/audio/AudioOutput.h"

#include <cstdint>
#include <memory>
#include <span>

namespace Engine {

class AudioClip;
class AudioVoice;

// One sound that plays or did.
struct AudioVoiceId {
    std::uint32_t Place = 0;
    // 0 is none.
    std::uint32_t Turn = 0;
};

// Plays all sounds and mixes them. One at a time exists. Time here is real: music goes on while the game
// stands still. Main thread only.
class AudioEngine {
public:
    enum class Kind {
        // Without a sound device it says so once and goes on as `None`.
        Speakers,
        // `Heard` has what would be heard.
        Recorded,
        // Sounds take their time, but nobody hears them.
        None,
    };
    static constexpr int MostVoices = 48;
    static constexpr int RecordedRate = 44100;

    explicit AudioEngine(Kind kind);
    ~AudioEngine();
    AudioEngine(const AudioEngine&) = delete;
    AudioEngine& operator=(const AudioEngine&) = delete;
    // Null if there is none.
    static AudioEngine* Current();
    // Another one for each engine of this run.
    int Number() const { return _number; }

    // Once a frame, after the game has said what it wants.
    void Update(float realSeconds);
    // The app is put away: everything stands still, and goes on from there.
    void SetPaused(bool isPaused);
    bool IsPaused() const { return _isPaused; }

    // From where sounds are heard that have a place. With none, all are near.
    void SetListener(std::optional<Vector2> place) { _listener = place; }
    // How much of a sound gets here, from 0 to 1.
    float Nearness(const AudioOutput& output) const;
    // How far to the left (-1) or to the right (1) it is. What has no reach is in the middle.
    float Side(const AudioOutput& output) const;
    // How loud its output makes a sound, whatever its group does.
    float Strength(const AudioOutput& output, float volume) const {
        return output.Volume * volume * Nearness(output);
    }

    struct Start {
        bool IsOneShot = false;
        // Of a one-shot, besides those of its output.
        float Volume = 1;
        float Pitch = 1;
        float DelaySeconds = 0;
        float FromSeconds = 0;
    };
    // If all voices are busy, the softest one-shot makes room; if there is none, the new sound is left out.
    // So is a one-shot of a kind that others begin in the same moment, as far as it is no louder than they
    // are: ten spikes that come out together don't hurt the ear.
    AudioVoiceId Play(const AudioOutput& output, std::shared_ptr<const AudioClip> clip, Start start);
    void Pause(AudioVoiceId voice);
    void Resume(AudioVoiceId voice);
    // What is still heard fades quickly.
    void Stop(AudioVoiceId voice);
    void StopAll(const AudioOutput& output);
    void Seek(AudioVoiceId voice, float seconds);
    // Neither paused nor at its end. One that waits for its delay plays already.
    bool IsPlaying(AudioVoiceId voice) const;
    bool IsPaused(AudioVoiceId voice) const;
    float Seconds(AudioVoiceId voice) const;
    // Where a long sound was when it last ended early; 0 if it never did, or was heard to its end since.
    float SecondsLeftOff(const AudioClip& clip) const;
    // Grows with each long sound that begins; 0 for one that never did.
    std::uint32_t LastHeard(const AudioClip& clip) const;
    int VoicesInUse() const;

    // What the last update played, as pairs of left and right, 44100 a second. Only of a recorded one.
    std::span<const float> Heard() const;

private:
    struct System;

    AudioVoice* Find(AudioVoiceId id) const;
    AudioVoice* FreeVoice();
    // What part of a one-shot is missing in what begins with it.
    float MissingPart(const AudioOutput& output, const AudioClip& clip, float volume) const;
    void LetGo(AudioVoice& voice);
    void Render(float seconds);

    Kind _kind;
    int _number;
    bool _isPaused = false;
    std::optional<Vector2> _listener;
    std::uint32_t _lastTurn = 0;
    std::unique_ptr<System> _system;
};

}  // namespace Engine
