#include "engine/audio/AudioVoice.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <cmath>

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/efx.h>

namespace Engine {

static float AudiblePitch(float pitch) { return std::clamp(pitch, 0.05f, 8.0f); }

AudioVoice::AudioVoice(unsigned filter) : _filter(filter) {
    alGenSources(1, &_source);
    // Where a sound is only turns it to one side; it is never softer for being far away.
    alSourcei(_source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(_source, AL_ROLLOFF_FACTOR, 0);
    alSource3f(_source, AL_POSITION, 0, 0, -1);
}

AudioVoice::~AudioVoice() {
    End();
    alDeleteSources(1, &_source);
}

void AudioVoice::Begin(const AudioOutput& output, std::shared_ptr<const AudioClip> clip,
                       const AudioEngine::Start& start) {
    Output = &output;
    IsOneShot = start.IsOneShot;
    IsPaused = false;
    _clip = std::move(clip);
    _volume = start.Volume * _clip->Volume();
    _ownPitch = start.Pitch;
    _delay = start.DelaySeconds;
    _at = 0;
    if (_clip->IsStreamed())
        Stream = std::make_unique<AudioStream>(_clip->Path(), _source);
    else
        alSourcei(_source, AL_BUFFER, static_cast<ALint>(_clip->Buffer()));
    Gain = -1;
    Apply();
    if (start.FromSeconds > 0) Seek(start.FromSeconds);
    if (_delay <= 0) PlaySource();
}

void AudioVoice::End() {
    Stream.reset();
    alSourceStop(_source);
    alSourcei(_source, AL_BUFFER, 0);
    _clip.reset();
    Output = nullptr;
}

void AudioVoice::PlaySource() { Stream ? Stream->Play() : alSourcePlay(_source); }

void AudioVoice::Pause() {
    if (IsPaused) return;
    IsPaused = true;
    if (_delay <= 0) Stream ? Stream->Pause() : alSourcePause(_source);
}

void AudioVoice::Resume() {
    if (!IsPaused) return;
    IsPaused = false;
    if (_delay <= 0) PlaySource();
}

void AudioVoice::Seek(float seconds) {
    seconds = std::clamp(seconds, 0.0f, std::max(_clip->Seconds() - 0.001f, 0.0f));
    _at = seconds;
    if (Stream)
        Stream->Seek(seconds);
    else
        alSourcef(_source, AL_SEC_OFFSET, seconds);
}

void AudioVoice::Update(float realSeconds) {
    Apply();
    if (IsPaused) return;
    if (_delay > 0) {
        _delay -= realSeconds;
        if (_delay > 0) return;
        PlaySource();
    }
    _at += static_cast<double>(realSeconds) * AudiblePitch(_pitch);
    if (Output->Loop && !IsOneShot) _at = std::fmod(_at, _clip->Seconds());
}

void AudioVoice::Apply() {
    AudioLevel level = Output->Group ? Output->Group->Total() : AudioLevel();
    float nearness = AudioEngine::Current()->Nearness(*Output);
    float gain = std::max(level.Volume * Output->Volume * _volume * nearness, 0.0f);
    if (gain != Gain) alSourcef(_source, AL_GAIN, Gain = gain);
    float treble = std::clamp(level.Treble, 0.0f, 1.0f);
    if (treble != _treble) {
        _treble = treble;
        alFilterf(_filter, AL_LOWPASS_GAINHF, treble);
        alSourcei(_source, AL_DIRECT_FILTER, treble < 1 ? static_cast<ALint>(_filter) : AL_FILTER_NULL);
    }
    if (float pitch = Output->Pitch * _ownPitch; pitch != _pitch) {
        _pitch = pitch;
        alSourcef(_source, AL_PITCH, AudiblePitch(_pitch));
    }
    bool loops = Output->Loop && !IsOneShot;
    if (Stream) {
        Stream->Loop = loops;
        loops = false;
    }
    if (loops != _loops) alSourcei(_source, AL_LOOPING, _loops = loops);
}

bool AudioVoice::HasEnded() const { return _at >= _clip->Seconds(); }

bool AudioVoice::IsStillHeard() const {
    if (Stream) return !Stream->HasEnded();
    ALint state;
    alGetSourcei(_source, AL_SOURCE_STATE, &state);
    return state != AL_STOPPED;
}

}  // namespace Engine
