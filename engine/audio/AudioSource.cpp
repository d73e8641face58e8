/*
 * Connects a scene object to the engine, which reads volume, pitch, group and position from it as
 * an `AudioOutput`. Only the voice of the main clip is remembered in `_voice`; one-shots are
 * started and then left to the engine. A position set while the clip is neither playing nor paused
 * waits in `_startSeconds` for the next `Play`.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

#include <utility>

namespace Engine {

REGISTER_COMPONENT(AudioSource);

void AudioSource::Describe(Description<AudioSource>& fields) {
    fields.Add("Clip", &AudioSource::Clip)
        .Add("Group", &AudioSource::Group)
        .Add("Volume", &AudioSource::Volume)
        .Add("Pitch", &AudioSource::Pitch)
        .Add("Loop", &AudioSource::Loop)
        .Add("PlaysWhenEnabled", &AudioSource::PlaysWhenEnabled);
}

void AudioSource::Play(float delaySeconds) {
    AudioEngine* engine = AudioEngine::Current();
    if (!engine || !IsActive()) return;
    // A resumed clip ignores the delay and keeps `_startSeconds` for a later start.
    if (engine->IsPaused(_voice)) return engine->Resume(_voice);
    // Once `_voice` is overwritten, the old sound could no longer be paused or stopped by itself.
    engine->Stop(_voice);
    // The start position is used up here, so the `Play` after this one begins at 0 again.
    _voice = engine->Play(*this, Clip,
                          {.DelaySeconds = delaySeconds, .FromSeconds = std::exchange(_startSeconds, 0.0f)});
}

void AudioSource::Pause() {
    if (AudioEngine* engine = AudioEngine::Current()) engine->Pause(_voice);
}

void AudioSource::Stop() {
    if (AudioEngine* engine = AudioEngine::Current()) engine->Stop(_voice);
    _startSeconds = 0;
}

bool AudioSource::IsPlaying() const {
    const AudioEngine* engine = AudioEngine::Current();
    return engine && engine->IsPlaying(_voice);
}

float AudioSource::PlaybackSeconds() const {
    const AudioEngine* engine = AudioEngine::Current();
    return engine ? engine->PlaybackSeconds(_voice) : 0;
}

void AudioSource::SetPlaybackSeconds(float seconds) {
    AudioEngine* engine = AudioEngine::Current();
    if (engine && (engine->IsPlaying(_voice) || engine->IsPaused(_voice)))
        engine->Seek(_voice, seconds);
    else
        _startSeconds = seconds;
}

void AudioSource::PlayOneShot(std::shared_ptr<const AudioClip> clip, float volume, float delaySeconds,
                              float pitch) {
    AudioEngine* engine = AudioEngine::Current();
    // The returned id is dropped, so `Pause` and `Stop` don't affect one-shots.
    if (engine && IsActive())
        engine->Play(*this, std::move(clip),
                     {.IsOneShot = true, .Volume = volume, .Pitch = pitch, .DelaySeconds = delaySeconds});
}

std::optional<Vector2> AudioSource::Position() const { return Object().Position().XY(); }

void AudioSource::OnEnabled() {
    if (!PlaysWhenEnabled) return;
    // Start at a random point, or two identical sources would sound like one that is twice as loud.
    if (Loop && Clip) SetPlaybackSeconds(Random::Visual().Range(0.0f, Clip->Seconds()));
    Play();
}

// `Stop` would end only the main clip; this also reaches the one-shots.
void AudioSource::OnDisabled() {
    if (AudioEngine* engine = AudioEngine::Current()) engine->StopAll(*this);
}

}  // namespace Engine
