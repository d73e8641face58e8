#pragma once

#include "engine/audio/AudioEngine.h"
#include "engine/audio/AudioStream.h"

#include <memory>

namespace Engine {

// One OpenAL source and what it plays.
class AudioVoice {
public:
    // The filter is any one of OpenAL's; each voice sets it anew.
    explicit AudioVoice(unsigned filter);
    ~AudioVoice();
    AudioVoice(const AudioVoice&) = delete;
    AudioVoice& operator=(const AudioVoice&) = delete;

    // Streams are read by another thread too, so begin, end, pause, resume and seek come under its lock.
    void Begin(const AudioOutput& output, std::shared_ptr<const AudioClip> clip,
               const AudioEngine::Start& start);
    void End();
    // Its output is done with it: it fades away by itself, so that nothing breaks off.
    void LetGo();
    void Pause() { IsPaused = true; }
    void Resume();
    void Seek(float seconds);

    // Moves it on and takes over what the output says.
    void Update(float realSeconds);
    // By the time that has passed, so that the game hears of it in the same frame on every machine. Speakers
    // may be a little behind.
    bool HasEnded() const;
    bool IsStillHeard() const;
    float Seconds() const { return static_cast<float>(_at); }
    bool IsFree() const { return !_clip; }
    const std::string& ClipName() const;
    // A sound of this kind has only just begun, so that another one would not be heard apart from it.
    bool IsOneWith(const AudioClip& clip) const;

    // None once it is let go.
    const AudioOutput* Output = nullptr;
    std::uint32_t Turn = 0;
    bool IsOneShot = false;
    bool IsPaused = false;
    // As it was last heard, and the same without its group.
    float Gain = 0;
    float Strength = 0;
    // From -1 on the left to 1 on the right.
    float Side = 0;
    std::unique_ptr<AudioStream> Stream;

private:
    // Takes the samples of a short clip, as soon as they are there.
    void Attach();
    void PlaySource();
    void PauseSource();
    void Apply();

    unsigned _filter;
    unsigned _source = 0;
    std::shared_ptr<const AudioClip> _clip;
    float _volume = 1;
    float _ownPitch = 1;
    // As its output said last.
    std::shared_ptr<const AudioGroup> _group;
    bool _isRepeated = false;
    // Falls to 0 once it is let go.
    float _rest = 1;
    bool _isHeard = false;
    // OpenAL plays it, or would if it had its samples.
    bool _isRunning = false;
    bool _hasSamples = false;
    // Where it is to begin in its clip.
    float _from = 0;
    float _delay = 0;
    // Where it is in its clip.
    double _at = 0;
    // What OpenAL was told last.
    float _treble = 1;
    float _pitch = 1;
    float _side = 0;
    bool _loops = false;
};

}  // namespace Engine
