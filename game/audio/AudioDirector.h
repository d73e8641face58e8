#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Task.h"
#include "game/app/tools/RandomizerWithNoDuplicates.h"
#include "game/audio/AudioChannelEnum.h"
#include "game/audio/AudioEventEnum.h"

#include <deque>
#include <vector>

namespace Quarro {

class AudioContextModel;

// Commands for an object's `AudioDirector`.
class AudioDirectorModel {
public:
    struct Toggle {
        AudioEventEnum Event = AudioEventEnum::None;
        bool IsOn = false;
    };
    struct SourceSettings {
        AudioEventEnum Event = AudioEventEnum::None;
        std::vector<std::shared_ptr<AudioClip>> Clips;
        bool UnpauseAfterSetup = false;
    };

    // Sending false stops the clips that are playing, except those of `RandomSingle`. `RandomInfinite` isn't
    // switched off: its next clip starts as usual. Sending true does nothing.
    Subject<bool> Enable;
    // Plays an event's sound once, or in a loop if `AudioSourceData::Loop` is set. Not for `RandomInfinite`.
    Subject<AudioEventEnum> Event;
    // Switches an event's sound on or off. Not for `RandomSingle`.
    Subject<Toggle> ToggleEvent;
    // Replaces the clips of an event, and starts its sound if `UnpauseAfterSetup` is true. Not for
    // `RandomSingle`.
    Subject<SourceSettings> SetupSource;
};

NAMED_ENUM(AudioSourceClipTypeEnum,
           // Plays the source's own clip, or else the first of `Clips`.
           Predefined = 0,
           // Plays a random clip. None repeats until all have been played.
           RandomSingle = 1,
           // Plays random clips, one after another, until the event is switched off. The events `Music` and
           // `Ambient` are on from the start.
           RandomInfinite = 2,
           // Not implemented.
           Sequence = 3)

// Plays an object's sounds when something happens to it. "sound/Tuning" sets how loud each clip is and how
// much its pitch varies, whichever object plays it.
class AudioDirector : public ComponentOf<AudioDirector> {
public:
    struct RandomSeconds {
        static void Describe(Description<RandomSeconds>& fields);
        float GetNext() const;
        float Min = 0;
        float Max = 0;
    };
    struct AudioSourceData {
        static void Describe(Description<AudioSourceData>& fields);

        AudioEventEnum Event = AudioEventEnum::None;
        AudioChannelEnum Channel = AudioChannelEnum::Default;
        AudioSourceClipTypeEnum Type = AudioSourceClipTypeEnum::Predefined;
        std::vector<std::shared_ptr<AudioClip>> Clips;
        // Repeats a predefined clip.
        bool Loop = false;
        float Volume = 1;
        // Seconds that the sound takes to fade in when it starts.
        float FadeInTime = 0;
        // Whether a predefined clip that is switched on again starts over, instead of resuming where it was
        // switched off.
        bool ResetOnPlay = false;
        // How likely `AudioDirectorModel::Event` is to play the sound, in percent. 0 counts as 100.
        int Chance = 100;
        // Switches a predefined clip off this many seconds after it was last switched on; 0 means never.
        float AutoStopDelay = 0;
        // Seconds from `AudioDirectorModel::Event` to the sound.
        float ClipDelay = 0;
        // The silence between the clips of `RandomInfinite`, in seconds of real time.
        RandomSeconds DelayBetweenClips;
        // An event is ignored if the sound of an earlier one started less than this many seconds ago, in real
        // time.
        float MinEventDelay = 1;
        // If null, the sound gets its own source.
        Ref<AudioSource> Source;
    };
    static void Describe(Description<AudioDirector>& fields);

    // Don't add or remove sounds after `Construct`: running tasks refer to these entries.
    std::vector<AudioSourceData> Sounds;

    AudioDirectorModel& Model() { return _model; }
    // Without a `contextModel`, the sounds belong to no channel.
    void Construct(AudioContextModel* contextModel);
    // For code that creates directors without a container.
    void SetContext(AudioContextModel& context) { Construct(&context); }

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    struct SoundState {
        // When `AudioDirectorModel::Event` last started the sound, in seconds of real time.
        double LastPlayedAt = -HUGE_VAL;
        // When `PauseTask` pauses the sound, in seconds of game time.
        double PauseAt = 0;
        Utils::RandomizerWithNoDuplicates Randomizer;
        // For `RandomSingle`. Shared by objects whose clips have the same name apart from the number: see
        // `AudioContextModel::Randomizers`.
        std::shared_ptr<Utils::RandomizerWithNoDuplicates> SharedRandomizer;
        // When the sound began to fade in, in seconds of game time.
        double FadeInStart = -HUGE_VAL;
        // The running tasks: `PlayClips` and `PauseWhenDue`.
        Subscription ClipsTask;
        Subscription PauseTask;
    };

    // Calls `call(sound, state)` for each of the event's sounds. Logs an error for those without a source.
    template <class F>
    void ForEach(AudioEventEnum event, F call);
    void Play(AudioSourceData& sound, SoundState& state);
    void TogglePause(AudioSourceData& sound, SoundState& state, bool isPaused);
    void Setup(AudioSourceData& sound, SoundState& state, const AudioDirectorModel::SourceSettings& settings);
    void BeginFadeIn(const AudioSourceData& sound, SoundState& state);
    static std::shared_ptr<AudioClip> PickNextClip(const AudioSourceData& sound, SoundState& state);
    static std::shared_ptr<AudioClip> PickLeastRecentClip(const AudioSourceData& sound, SoundState& state);
    // Returns a clip other than `previous`, unless that is the only one.
    static std::shared_ptr<AudioClip> PickDifferentClip(const AudioSourceData& sound, SoundState& state,
                                                        const std::shared_ptr<AudioClip>& previous);
    static Task<> PlayClips(const AudioSourceData& sound, SoundState& state);
    static void StopAfterCurrentClip(const AudioSourceData& sound, SoundState& state);
    static Task<> PauseWhenDue(Ref<AudioSource> source, const SoundState& state);

    AudioDirectorModel _model;
    // One per sound, in the same order.
    std::deque<SoundState> _states;
    bool _isFading = false;
};

}  // namespace Quarro
