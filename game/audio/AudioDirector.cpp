/*
 * Plays an object's sounds in response to events on its model. `Construct` gives the entries of
 * `Sounds` their sources, and `_states` holds the running data of the entry with the same index.
 * The subscriptions made in `OnCreated` find the entries for an event through `ForEach`, then play
 * them once, pause or resume them, or replace their clips. Endless random sounds run as a
 * coroutine that waits for one clip after another, while fades advance in `OnFrame`.
 */
#include "game/audio/AudioDirector.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioEngine.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/audio/AudioContextModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(AudioDirector);

void AudioDirector::RandomSeconds::Describe(Description<RandomSeconds>& fields) {
    fields.Add("Min", &RandomSeconds::Min).Add("Max", &RandomSeconds::Max);
}

float AudioDirector::RandomSeconds::GetNext() const {
    // Equal limits give a fixed time without drawing a random number.
    return Min == Max ? Min : Random::Visual().Range(Min, Max);
}

void AudioDirector::AudioSourceData::Describe(Description<AudioSourceData>& fields) {
    fields.Add("Event", &AudioSourceData::Event)
        .Add("Channel", &AudioSourceData::Channel)
        .Add("Type", &AudioSourceData::Type)
        .Add("Clips", &AudioSourceData::Clips)
        .Add("Loop", &AudioSourceData::Loop)
        .Add("Volume", &AudioSourceData::Volume)
        .Add("FadeInTime", &AudioSourceData::FadeInTime)
        .Add("ResetOnPlay", &AudioSourceData::ResetOnPlay)
        .Add("Chance", &AudioSourceData::Chance)
        .Add("AutoStopDelay", &AudioSourceData::AutoStopDelay)
        .Add("ClipDelay", &AudioSourceData::ClipDelay)
        .Add("DelayBetweenClips", &AudioSourceData::DelayBetweenClips)
        .Add("MinEventDelay", &AudioSourceData::MinEventDelay)
        .Add("Source", &AudioSourceData::Source);
}

void AudioDirector::Describe(Description<AudioDirector>& fields) {
    fields.Add("Sounds", &AudioDirector::Sounds);
}

void AudioDirector::Construct(AudioContextModel* contextModel) {
    for (AudioSourceData& sound : Sounds) {
        // An entry may bring its own source; otherwise this object gets a new one for it.
        if (!sound.Source) sound.Source = Object().Add<AudioSource>();
        sound.Source->Volume = sound.Volume;
        sound.Source->Loop = sound.Loop;
        // A clip that is already set on the source wins over the list.
        if (!sound.Source->Clip && !sound.Clips.empty()) sound.Source->Clip = sound.Clips.front();
        if (contextModel) sound.Source->Group = contextModel->Audio->GetMixerGroup(sound.Channel);
    }
    _states.resize(Sounds.size());
    for (std::size_t i = 0; contextModel && i < Sounds.size(); ++i) {
        if (Sounds[i].Type != AudioSourceClipTypeEnum::RandomSingle || Sounds[i].Clips.empty()) continue;
        // A new name adds an empty pointer, which is filled below. Later directors with that name
        // find the same randomizer. The first clip alone decides the name, even if the list mixes
        // several.
        auto& randomizer =
            contextModel->Randomizers[std::string(Sounds[i].Clips.front()->NameWithoutNumber())];
        if (!randomizer) randomizer = std::make_shared<Utils::RandomizerWithNoDuplicates>();
        _states[i].SharedRandomizer = randomizer;
    }
}

void AudioDirector::OnCreated() {
    // If `Construct` has already sized the list, this changes nothing and keeps the shared
    // randomizers.
    _states.resize(Sounds.size());
    _model.Enable
        .Subscribe([this](bool isOn) {
            if (isOn) return;
            for (AudioSourceData& sound : Sounds) {
                if (sound.Source) sound.Source->Stop();
            }
        })
        .AddTo(UntilDestroyed);
    _model.Event
        .Subscribe([this](AudioEventEnum event) {
            ForEach(event, [this](AudioSourceData& sound, SoundState& state) { Play(sound, state); });
        })
        .AddTo(UntilDestroyed);
    _model.ToggleEvent
        .Subscribe([this](const AudioDirectorModel::Toggle& toggle) {
            ForEach(toggle.Event, [&](AudioSourceData& sound, SoundState& state) {
                TogglePause(sound, state, !toggle.IsOn);
            });
        })
        .AddTo(UntilDestroyed);
    _model.SetupSource
        .Subscribe([this](const AudioDirectorModel::SourceSettings& settings) {
            ForEach(settings.Event,
                    [&](AudioSourceData& sound, SoundState& state) { Setup(sound, state, settings); });
        })
        .AddTo(UntilDestroyed);
}

void AudioDirector::OnStarted() {
    // Endless music and ambience begin by themselves. A `Predefined` entry for these events still
    // waits for its toggle.
    for (AudioEventEnum event : {AudioEventEnum::Music, AudioEventEnum::Ambient}) {
        ForEach(event, [this](AudioSourceData& sound, SoundState& state) {
            if (sound.Type == AudioSourceClipTypeEnum::RandomInfinite) TogglePause(sound, state, false);
        });
    }
}

void AudioDirector::OnDisabled() {
    for (SoundState& state : _states) state.ClipsTask.Dispose();
}

template <class F>
void AudioDirector::ForEach(AudioEventEnum event, F call) {
    // Several entries may have the same event, and all of them are called. One without a source is
    // logged and doesn't hold up the rest.
    for (std::size_t i = 0; i < Sounds.size(); ++i) {
        if (Sounds[i].Event != event) continue;
        if (Sounds[i].Source)
            call(Sounds[i], _states[i]);
        else
            Log::Error("Source cannot be null! Audio event: " + EnumText(event) + ".");
    }
}

void AudioDirector::Play(AudioSourceData& sound, SoundState& state) {
    double now = Clocks::Current().Now(TimeKind::Real);
    if (now < state.LastPlayedAt + sound.MinEventDelay) return;
    const bool isPredefined = sound.Type == AudioSourceClipTypeEnum::Predefined;
    const bool isRandomSingle = sound.Type == AudioSourceClipTypeEnum::RandomSingle;
    // A chance of 0 turns the draw off, so the sound isn't skipped. With 30, draws from 30 up are
    // rejected. A rejected event leaves `LastPlayedAt` alone, so the next one may try at once.
    if ((isPredefined || isRandomSingle) && sound.Chance != 0 &&
        Random::Visual().Range(0, 100) >= sound.Chance)
        return;
    BeginFadeIn(sound, state);
    if (isPredefined) {
        if (sound.Source->Clip) sound.Source->Pitch = sound.Source->Clip->RandomPitch();
        sound.Source->Play(sound.ClipDelay);
    } else if (std::shared_ptr<AudioClip> clip = isRandomSingle ? PickNextClip(sound, state) : nullptr) {
        sound.Source->PlayOneShot(clip, 1, sound.ClipDelay, clip->RandomPitch());
    }
    // Counts from the delayed start: with a `ClipDelay` of 0.5 and a `MinEventDelay` of 1, an
    // event at second 10 blocks others until 11.5.
    state.LastPlayedAt = now + sound.ClipDelay;
}

std::shared_ptr<AudioClip> AudioDirector::PickNextClip(const AudioSourceData& sound, SoundState& state) {
    auto& randomizer = state.SharedRandomizer ? *state.SharedRandomizer : state.Randomizer;
    int next = randomizer.Next(static_cast<int>(sound.Clips.size()));
    // A negative index means that there is nothing to pick. Callers get null.
    return next < 0 ? nullptr : sound.Clips[static_cast<std::size_t>(next)];
}

// Returns a clip that hasn't been played yet, or else the one that started longest ago, even if that was in
// another scene. So the music changes from level to level. Clips too short to be streamed always count as
// unplayed.
std::shared_ptr<AudioClip> AudioDirector::PickLeastRecentClip(const AudioSourceData& sound,
                                                              SoundState& state) {
    const AudioEngine* engine = AudioEngine::Current();
    // The check for an empty list also protects the dereference below, as `min_element` would
    // return the list's end.
    if (!engine || sound.Clips.empty()) return PickNextClip(sound, state);
    auto startOrder = [engine](const auto& clip) { return clip ? engine->StartOrder(*clip) : 0; };
    // With start orders 5, 0 and 3, the lowest is 0, so picks are repeated until the second clip
    // comes up. Clips that tie for the lowest are left to chance.
    std::uint32_t lowestStartOrder = startOrder(*std::ranges::min_element(sound.Clips, {}, startOrder));
    std::shared_ptr<AudioClip> clip = PickNextClip(sound, state);
    while (startOrder(clip) > lowestStartOrder) clip = PickNextClip(sound, state);
    return clip;
}

// `PickNextClip` isn't enough: it may return the previous clip again after a new setup, or when a list of two
// clips begins a new round.
std::shared_ptr<AudioClip> AudioDirector::PickDifferentClip(const AudioSourceData& sound, SoundState& state,
                                                            const std::shared_ptr<AudioClip>& previous) {
    // If the list holds nothing but the previous clip, even several times, the loop below would
    // never end, so the repeat is accepted.
    const bool isOnlyClip =
        std::ranges::all_of(sound.Clips, [&previous](const auto& clip) { return clip == previous; });
    std::shared_ptr<AudioClip> clip = PickNextClip(sound, state);
    while (clip == previous && !isOnlyClip) clip = PickNextClip(sound, state);
    return clip;
}

// Returns where a clip should start. Music resumes where it left off, even if that was in another scene:
// nobody wants to hear its first bars each time. Music that was nearly over starts from the beginning, and so
// do all other sounds.
static float InitialPlaybackSeconds(AudioEventEnum event, const AudioClip* clip) {
    constexpr float MinSecondsLeft = 20;
    const AudioEngine* engine = AudioEngine::Current();
    if (!engine || !clip || event != AudioEventEnum::Music) return 0;
    float resumeSeconds = engine->SecondsAtLastStop(*clip);
    // A clip of 180 seconds that stopped at 100 resumes there. Stopped at 170, it has only 10 left
    // and starts at 0.
    return clip->Seconds() - resumeSeconds < MinSecondsLeft ? 0 : resumeSeconds;
}

// Pausing lets an endless sound finish its current clip, but halts a `Predefined` one on the spot.
// `RandomSingle` sounds ignore toggles.
void AudioDirector::TogglePause(AudioSourceData& sound, SoundState& state, bool isPaused) {
    AudioSource& source = *sound.Source;
    if (sound.Type == AudioSourceClipTypeEnum::RandomInfinite) {
        if (isPaused) StopAfterCurrentClip(sound, state);
        // While the loop is active, a second request to play must not start another one on the
        // same source.
        if (isPaused || state.ClipsTask.IsActive() || sound.Clips.empty()) return;
        BeginFadeIn(sound, state);
        // The coroutine keeps references to `sound` and `state`, so `Sounds` and `_states` must
        // not be resized while it runs.
        state.ClipsTask = KeepRunning(PlayClips(sound, state), "playing one sound after another");
    } else if (sound.Type == AudioSourceClipTypeEnum::Predefined) {
        if (isPaused) return source.Pause();
        if (sound.AutoStopDelay > 0) {
            // Comes before the check for a playing source, so that a repeated toggle prolongs a
            // sound that is already playing. A waiting task picks up the new time by itself.
            state.PauseAt = Clocks::Current().Now() + sound.AutoStopDelay;
            if (!state.PauseTask.IsActive())
                state.PauseTask = KeepRunning(PauseWhenDue(sound.Source, state), "stopping a sound");
        }
        if (source.IsPlaying()) return;
        // A source that was paused midway continues from there. Only one at position 0 asks for a
        // resume point.
        if (sound.ResetOnPlay)
            source.SetPlaybackSeconds(0);
        else if (source.PlaybackSeconds() == 0)
            source.SetPlaybackSeconds(InitialPlaybackSeconds(sound.Event, source.Clip.get()));
        BeginFadeIn(sound, state);
        source.Play();
    }
}

// Runs until it is disposed or finds no clip. Only the first clip is chosen by how long ago it
// started; later ones just have to differ from the one before.
Task<> AudioDirector::PlayClips(const AudioSourceData& sound, SoundState& state) {
    // The length of an unreadable clip is 0, but this loop must always wait between clips.
    constexpr float MinWaitSeconds = 0.1f;
    std::shared_ptr<AudioClip> clip = PickLeastRecentClip(sound, state);
    float startSeconds = clip ? InitialPlaybackSeconds(sound.Event, clip.get()) : 0;
    // Only the first clip can start midway, and its wait is shortened to match: 180 seconds
    // resumed at 100 leave 80.
    for (; clip; clip = PickDifferentClip(sound, state, clip), startSeconds = 0) {
        // If there is only one clip, and no pause is wanted, it loops: that leaves no gap.
        AudioSource& source = *sound.Source;
        // Worked out again for each clip, because `Setup` may have replaced the list in the
        // meantime.
        source.Loop = sound.Clips.size() == 1 && sound.DelayBetweenClips.Max <= 0;
        // A looping clip that is already playing is left alone, since a restart would be heard.
        if (!source.Loop || source.Clip != clip || !source.IsPlaying()) {
            source.Stop();
            source.Clip = clip;
            source.SetPlaybackSeconds(startSeconds);
            source.Play();
        }
        // In real time, because sound continues while the game is paused.
        co_await Delay(std::max(clip->Seconds() - startSeconds, MinWaitSeconds), TimeKind::Real);
        co_await Delay(sound.DelayBetweenClips.GetNext(), TimeKind::Real);
    }
}

void AudioDirector::StopAfterCurrentClip(const AudioSourceData& sound, SoundState& state) {
    // The task goes first: it would otherwise pick another clip or turn `Loop` on again.
    state.ClipsTask.Dispose();
    // The current clip may play to its end.
    sound.Source->Loop = false;
}

Task<> AudioDirector::PauseWhenDue(Ref<AudioSource> source, const SoundState& state) {
    // Read again after each wait, because `TogglePause` may have moved `PauseAt`. If it moved from
    // 12 to 13, the task wakes at 12 and waits one more second.
    auto secondsLeft = [&state] { return state.PauseAt - Clocks::Current().Now(); };
    while (secondsLeft() > 0) co_await Delay(secondsLeft());
    if (source) source->Pause();
}

void AudioDirector::BeginFadeIn(const AudioSourceData& sound, SoundState& state) {
    state.FadeInStart = Clocks::Current().Now();
    _isFading |= sound.FadeInTime > 0;
    // Starts silent, so that nothing is heard at full volume before the next `OnFrame`. Without a
    // fade, this restores the normal volume.
    sound.Source->Volume = sound.FadeInTime > 0 ? 0 : sound.Volume;
}

void AudioDirector::OnFrame() {
    // Clears the flag first; sounds that are still fading set it again below. Frames without a
    // fade end here.
    if (!std::exchange(_isFading, false)) return;
    for (std::size_t i = 0; i < Sounds.size(); ++i) {
        const AudioSourceData& sound = Sounds[i];
        if (sound.FadeInTime <= 0 || !sound.Source) continue;
        double elapsed = Clocks::Current().Now() - _states[i].FadeInStart;
        // With a `FadeInTime` of 2 and a `Volume` of 0.8, half a second gives 0.25 and so a volume
        // of 0.2. The limit of 1 keeps finished fades at their normal volume.
        float fraction = std::min(static_cast<float>(elapsed) / sound.FadeInTime, 1.0f);
        sound.Source->Volume = sound.Volume * fraction;
        _isFading |= fraction < 1;
    }
}

void AudioDirector::Setup(AudioSourceData& sound, SoundState& state,
                          const AudioDirectorModel::SourceSettings& settings) {
    if (sound.Type == AudioSourceClipTypeEnum::Predefined) {
        // Only the first clip of the new list is used. An empty list clears the source.
        std::shared_ptr<AudioClip> clip = settings.Clips.empty() ? nullptr : settings.Clips.front();
        // If the clip stays the same, it keeps playing.
        if (clip != sound.Source->Clip) sound.Source->Stop();
        sound.Source->Clip = std::move(clip);
    } else if (sound.Type == AudioSourceClipTypeEnum::RandomInfinite) {
        sound.Clips = settings.Clips;
        // The old randomizer worked with positions in the previous list, so a fresh one takes
        // over.
        state.Randomizer = {};
        // A clip that isn't on the new list stops. If the list is empty, the clip may play to its end.
        bool isRemoved = std::ranges::find(sound.Clips, sound.Source->Clip) == sound.Clips.end();
        if (isRemoved) StopAfterCurrentClip(sound, state);
        if (isRemoved && !sound.Clips.empty()) sound.Source->Stop();
    } else {
        return Log::Error("Unsupported type: " + EnumText(sound.Type));
    }
    // Comes last, so that playback begins with the new clips. An endless loop that is still active
    // isn't started twice.
    if (settings.UnpauseAfterSetup) TogglePause(sound, state, false);
}

}  // namespace Quarro
