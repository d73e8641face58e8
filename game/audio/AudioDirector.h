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

// What an object's director can be told. Whoever has the director may.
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

    // False stops all of its sounds.
    Subject<bool> Enable;
    // Something happened: it is heard once.
    Subject<AudioEventEnum> Event;
    // Something goes on: it is heard until it is switched off.
    Subject<Toggle> ToggleEvent;
    // Other clips for an event.
    Subject<SourceSettings> SetupSource;
};

NAMED_ENUM(AudioSourceClipTypeEnum,
           // The first clip.
           Predefined = 0,
           // Any one of them, each before one comes again.
           RandomSingle = 1,
           // One after another, as long as it is on.
           RandomInfinite = 2,
           // Has no behaviour.
           Sequence = 3)

// What an object sounds like when something happens to it. How loud and how high its sounds are, is said for
// all in "sound/Tuning".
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
        // Where it begins to play.
        float FadeInTime = 0;
        // A predefined one begins anew each time it is switched on.
        bool ResetOnPlay = false;
        // In percent. 0 is always, too.
        int Chance = 100;
        // Switches a predefined one off so long after it was last switched on; 0 never does.
        float AutoStopDelay = 0;
        float ClipDelay = 0;
        RandomSeconds DelayBetweenClips;
        // In real time; what happens sooner again is not heard.
        float MinEventDelay = 1;
        // It gets one of its own if none is named.
        Ref<AudioSource> Source;
    };
    static void Describe(Description<AudioDirector>& fields);

    std::vector<AudioSourceData> Sounds;

    AudioDirectorModel& Model() { return _model; }
    // Without one it belongs to no channel.
    void Construct(AudioContextModel* contextModel);
    // For who makes directors without a container.
    void SetContext(AudioContextModel& context) { Construct(&context); }

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    // What one of the sounds does now.
    struct Playing {
        double LastSeconds = -HUGE_VAL;
        double StopAt = 0;
        Utils::RandomizerWithNoDuplicates Picker;
        // Of single ones, when others have the same sounds: see `AudioContextModel::Pickers`.
        std::shared_ptr<Utils::RandomizerWithNoDuplicates> SharedPicker;
        // Since when it has been growing louder.
        double FadesSince = -HUGE_VAL;
        Subscription Clips;
        Subscription AutoStop;
    };

    // Calls with each sound of the event.
    template <class F>
    void ForEach(AudioEventEnum event, F call);
    void Play(AudioSourceData& sound, Playing& state);
    void TogglePause(AudioSourceData& sound, Playing& state, bool isPaused);
    void Setup(AudioSourceData& sound, Playing& state, const AudioDirectorModel::SourceSettings& settings);
    void BeginFadeIn(const AudioSourceData& sound, Playing& state);
    static std::shared_ptr<AudioClip> NextClip(const AudioSourceData& sound, Playing& state);
    static std::shared_ptr<AudioClip> FirstClip(const AudioSourceData& sound, Playing& state);
    // Than the one that has just been heard, if there are others.
    static std::shared_ptr<AudioClip> OtherClip(const AudioSourceData& sound, Playing& state,
                                                const std::shared_ptr<AudioClip>& last);
    static Task<> PlayClips(const AudioSourceData& sound, Playing& state);
    static void EndClips(const AudioSourceData& sound, Playing& state);
    static Task<> StopWhenDue(Ref<AudioSource> source, const Playing& state);

    AudioDirectorModel _model;
    // As many as sounds, and in their order.
    std::deque<Playing> _playing;
    bool _isFading = false;
};

}  // namespace Quarro
