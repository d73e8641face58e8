/*
 * Drives one OpenAL source through the life of a sound. `Begin` opens a stream or asks for the
 * clip's samples, and `Update` then counts down the delay, sends changed settings to the source
 * and advances the position by elapsed time. Samples that aren't ready are asked for again in each
 * update, while the position already moves on. A voice that lost its output keeps its last
 * settings while it fades, and `End` makes it free for another `Begin`.
 */
#include "engine/audio/AudioVoice.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <cmath>
#include <utility>

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/efx.h>

namespace Engine {

static float ClampPitch(float pitch) { return std::clamp(pitch, 0.05f, 8.0f); }

AudioVoice::AudioVoice(unsigned filter) : _filter(filter) {
    alGenSources(1, &_source);
    // OpenAL should only pan the sound: `AudioEngine::DistanceGain` already makes distant sounds softer.
    alSourcei(_source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(_source, AL_ROLLOFF_FACTOR, 0);
    // One unit ahead of the listener, who by default looks along negative z. `ApplySettings` moves
    // only x.
    alSource3f(_source, AL_POSITION, 0, 0, -1);
}

AudioVoice::~AudioVoice() {
    // The stream must go before the source is deleted, because its destructor stops that source.
    End();
    alDeleteSources(1, &_source);
}

void AudioVoice::Begin(const AudioOutput& output, std::shared_ptr<const AudioClip> clip,
                       const AudioEngine::PlayOptions& options) {
    Output = &output;
    IsOneShot = options.IsOneShot;
    IsPaused = false;
    _clip = std::move(clip);
    _volumeFactor = options.Volume * _clip->Volume();
    _pitchFactor = options.Pitch;
    _delaySeconds = options.DelaySeconds;
    _position = 0;
    _fade = 1;
    _hasPlayed = _isRunning = _hasSamples = false;
    _startSeconds = 0;
    if (_clip->IsStreamed())
        Stream = std::make_unique<AudioStream>(_clip->Open(), _source);
    else
        TryAttachSamples();
    // Computed gains are never below 0, so -1 forces `ApplySettings` to send the volume. Otherwise
    // a new voice that starts at volume 0 would keep OpenAL's default gain of 1.
    Gain = -1;
    ApplySettings();
    if (options.FromSeconds > 0) Seek(options.FromSeconds);
    if (_delaySeconds <= 0) PlaySource();
}

void AudioVoice::End() {
    Stream.reset();
    alSourceStop(_source);
    // OpenAL refuses to change the buffer of a playing source, so the stop comes first. Detaching
    // comes before the clip is released, since an attached buffer can't be deleted.
    alSourcei(_source, AL_BUFFER, 0);
    _clip.reset();
    _group.reset();
    Output = nullptr;
}

void AudioVoice::FadeOut() {
    Output = nullptr;
    // A silent voice has nothing to fade out.
    if (!_isRunning || !_hasPlayed || Gain <= 0) _fade = 0;
}

void AudioVoice::TryAttachSamples() {
    const unsigned buffer = _clip->RequestBuffer();
    if (!buffer) return;
    _hasSamples = true;
    alSourcei(_source, AL_BUFFER, static_cast<ALint>(buffer));
    // The sound starts from the requested offset, not from `_position`, which may have advanced
    // while the samples were missing.
    if (_startSeconds > 0) alSourcef(_source, AL_SEC_OFFSET, _startSeconds);
    if (_isRunning) alSourcePlay(_source);
}

void AudioVoice::PlaySource() {
    // Playing a source that already plays would restart it. The flag is set even without samples,
    // so that `TryAttachSamples` knows to start the source later.
    if (std::exchange(_isRunning, true)) return;
    if (Stream)
        Stream->Play();
    else if (_hasSamples)
        alSourcePlay(_source);
}

void AudioVoice::PauseSource() {
    if (!std::exchange(_isRunning, false)) return;
    Stream ? Stream->Pause() : alSourcePause(_source);
}

void AudioVoice::Resume() {
    if (!IsPaused) return;
    IsPaused = false;
    // After a short pause the source may still be running, and `PlaySource` then does nothing. If
    // a delay is left, `Update` starts the source when it is over.
    if (_delaySeconds <= 0) PlaySource();
}

void AudioVoice::Seek(float seconds) {
    // Stays a millisecond short of the end, as OpenAL rejects offsets past it and `HasEnded` would
    // be true at once. In a clip of 2 seconds, 5 becomes 1.999.
    seconds = std::clamp(seconds, 0.0f, std::max(_clip->Seconds() - 0.001f, 0.0f));
    _position = seconds;
    _startSeconds = seconds;
    if (Stream)
        Stream->Seek(seconds);
    else if (_hasSamples)
        alSourcef(_source, AL_SEC_OFFSET, seconds);
}

void AudioVoice::Update(float realSeconds) {
    constexpr float FadeSeconds = 0.4f;
    if (!Output) _fade = std::max(_fade - realSeconds / FadeSeconds, 0.0f);
    // Must be read before `ApplySettings` changes `Gain`. The first update of a pause sets the
    // gain to 0, and the next one finds it silent and pauses the source.
    bool wasSilent = Gain <= 0;
    if (!Stream && !_hasSamples) TryAttachSamples();
    ApplySettings();
    if (IsPaused) {
        // Let the sound fall silent for a frame before pausing the source. Cutting off a wave makes a click.
        if (wasSilent) PauseSource();
        return;
    }
    if (_delaySeconds > 0) {
        _delaySeconds -= realSeconds;
        if (_delaySeconds > 0) return;
        PlaySource();
    }
    _hasPlayed = true;
    // Uses the same clamped pitch as the source: at pitch 2, a frame of 0.1 seconds advances the
    // clip by 0.2.
    _position += static_cast<double>(realSeconds) * ClampPitch(_appliedPitch);
    if (_shouldLoop) _position = std::fmod(_position, _clip->Seconds());
}

void AudioVoice::ApplySettings() {
    if (Output) {
        _group = Output->Group;
        VolumeAtListener = AudioEngine::Current()->VolumeAtListener(*Output, _volumeFactor);
        Pan = AudioEngine::Current()->Pan(*Output);
        _shouldLoop = Output->Loop && !IsOneShot;
    }
    AudioLevel level = _group ? _group->EffectiveLevel() : AudioLevel();
    float gain = std::max(level.Volume * VolumeAtListener * (IsPaused ? 0 : _fade), 0.0f);
    if (gain != Gain) alSourcef(_source, AL_GAIN, Gain = gain);
    if (Pan != _appliedPan) {
        // Pan only a little, so that no sound is ever in one ear alone.
        constexpr float MaxPan = 0.4f;
        _appliedPan = Pan;
        alSource3f(_source, AL_POSITION, _appliedPan * MaxPan, 0, -1);
    }
    float treble = std::clamp(level.Treble, 0.0f, 1.0f);
    if (treble != _appliedTreble) {
        _appliedTreble = treble;
        alFilterf(_filter, AL_LOWPASS_GAINHF, treble);
        // The source holds a copy of the filter, so each change has to be attached again, after
        // the filter is set. At full treble no filter is needed.
        alSourcei(_source, AL_DIRECT_FILTER, treble < 1 ? static_cast<ALint>(_filter) : AL_FILTER_NULL);
    }
    if (float pitch = Output ? Output->Pitch * _pitchFactor : _appliedPitch; pitch != _appliedPitch) {
        _appliedPitch = pitch;
        alSourcef(_source, AL_PITCH, ClampPitch(_appliedPitch));
    }
    bool sourceLoops = _shouldLoop;
    if (Stream) {
        // A looping source would repeat its queued buffers and never release them for refilling,
        // so the stream is told to loop instead.
        Stream->Loop = sourceLoops;
        sourceLoops = false;
    }
    if (sourceLoops != _appliedLoop) alSourcei(_source, AL_LOOPING, _appliedLoop = sourceLoops);
}

// A looping position wraps around before it reaches the end, so such a sound ends only by fading.
bool AudioVoice::HasEnded() const { return _fade <= 0 || _position >= _clip->Seconds(); }

const std::string& AudioVoice::ClipName() const { return _clip->Name(); }

bool AudioVoice::HasJustStartedSimilar(const AudioClip& clip) const {
    constexpr double MaxSeconds = 0.05;
    return _clip && _delaySeconds <= 0 && _position < MaxSeconds &&
           _clip->NameWithoutNumber() == clip.NameWithoutNumber();
}

bool AudioVoice::IsStillHeard() const {
    if (_fade <= 0) return false;
    if (Stream) return !Stream->HasEnded();
    // A clip still waiting for its samples counts as heard, unless it has no length.
    if (!_hasSamples) return _clip->Seconds() > 0;
    ALint state;
    alGetSourcei(_source, AL_SOURCE_STATE, &state);
    // A source that is paused or hasn't started yet counts as heard too.
    return state != AL_STOPPED;
}

}  // namespace Engine
