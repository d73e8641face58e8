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

// Commands for an object's director. Anyone who has the director may send them.
class AudioDirectorModel {
public:
    struct Toggle {
        AudioEventEnum Event = AudioEventEnum::None;
        bool On = false;
    };
    struct SourceSettings {
        AudioEventEnum Event = AudioEventEnum::None;
        std::vector<std::shared_ptr<AudioClip>> Clips;
        bool UnpauseAfterSetup = false;
    };

    // Sending false stops all of the object's sounds.
    Subject<bool> Enable;
    // Something happened: its sound plays once.
    Subject<AudioEventEnum> Event;
    // Something is going on: its sound plays until it is switched off.
    Subject<Toggle> ToggleEvent;
    // Replaces the clips of an event.
    Subject<SourceSettings> SetupSource;
};

NAMED_ENUM(AudioSourceClipTypeEnum,
           // The first clip.
           Predefined = 0,
           // A random clip. None repeats until all have been played.
           RandomSingle = 1,
           // Random clips, one after another, until the event is switched off.
           RandomInfinite = 2,
           // Not implemented.
           Sequence = 3)

// Plays an object's sounds when something happens to it. "sound/Tuning" sets the volume and pitch of each
// clip, whichever object plays it.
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
        // Seconds of fade-in, each time it starts to play.
        float FadeInTime = 0;
        // Restarts a predefined clip each time it is switched on.
        bool ResetOnPlay = false;
        // How likely an event is to be heard, in percent. 0 also means always.
        int Chance = 100;
        // Switches a predefined clip off this many seconds after it was last switched on; 0 means never.
        float AutoStopDelay = 0;
        // Seconds from the event to the sound.
        float ClipDelay = 0;
        RandomSeconds DelayBetweenClips;
        // The least time between two events, in seconds of real time. An event that comes sooner is silent.
        float MinEventDelay = 1;
        // If null, the sound gets its own source.
        Ref<AudioSource> Source;
    };
    static void Describe(Description<AudioDirector>& fields);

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
    // The state of one sound.
    struct SoundState {
        double LastPlayedAt = -HUGE_VAL;
        double StopAt = 0;
        Utils::RandomizerWithNoDuplicates Picker;
        // For `RandomSingle`, shared by objects with the same sounds: see `AudioContextModel::Pickers`.
        std::shared_ptr<Utils::RandomizerWithNoDuplicates> SharedPicker;
        // When the sound began to fade in, in seconds of game time.
        double FadeInStart = -HUGE_VAL;
        Subscription Clips;
        Subscription AutoStop;
    };

    // Calls `call` with each sound of the event.
    template <class F>
    void ForEach(AudioEventEnum event, F call);
    void Play(AudioSourceData& sound, SoundState& state);
    void TogglePause(AudioSourceData& sound, SoundState& state, bool isPaused);
    void Setup(AudioSourceData& sound, SoundState& state, const AudioDirectorModel::SourceSettings& settings);
    void BeginFadeIn(const AudioSourceData& sound, SoundState& state);
    static std::shared_ptr<AudioClip> NextClip(const AudioSourceData& sound, SoundState& state);
    static std::shared_ptr<AudioClip> FirstClip(const AudioSourceData& sound, SoundState& state);
    // A different clip from `previous`, if there are others.
    static std::shared_ptr<AudioClip> OtherClip(const AudioSourceData& sound, SoundState& state,
                                                const std::shared_ptr<AudioClip>& previous);
    static Task<> PlayClips(const AudioSourceData& sound, SoundState& state);
    static void EndClips(const AudioSourceData& sound, SoundState& state);
    static Task<> StopWhenDue(Ref<AudioSource> source, const SoundState& state);

    AudioDirectorModel _model;
    // One per sound, in the same order.
    std::deque<SoundState> _states;
    bool _isFading = false;
};

}  // namespace Quarro
