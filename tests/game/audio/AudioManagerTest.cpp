/*
 * Plays the game's own sounds in a scene and checks when they are heard, how loud and from which
 * side. One fixture builds the manager from its template and looks at mixer groups, distance and
 * panning; the derived one adds objects with a single sound each and drives them by events sent to
 * the director's model. Tests send a request, let `Run` pass time, then read voices, volumes or
 * playback positions. Music positions and the order of pieces outlast the object that played them,
 * so several tests destroy one director and make another.
 */
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioEngine.h"
#include "engine/audio/AudioListener.h"
#include "engine/scene/BoundObject.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "game/audio/AudioDirector.h"
#include "game/audio/AudioFilterUtils.h"
#include "game/audio/AudioManager.h"
#include "game/ui/settings/AudioSettingsBinder.h"

#include <algorithm>

#include <AL/al.h>
#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Uses the game's own mixers and sounds.
struct AudioManagerTest : testing::Test {
    // The scene and the sound engine have separate clocks, so each step advances both. Stepping
    // only the loop would leave the sound engine behind.
    void Run(float seconds) {
        for (; seconds > 0; seconds -= 0.05f) {
            Game.Step(0.05);
            SoundEngine.Update(0.05f);
        }
    }
    float Volume(AudioChannelEnum channel) { return Manager.GetMixerGroup(channel)->EffectiveLevel().Volume; }

    Assets Content{"assets"};
    // OpenAL has sources of this kind of engine too, which `LoudestVolume` reads.
    AudioEngine SoundEngine{AudioEngine::Kind::None};
    Loop Game{Workers::Mode::Repeatable};
    Container Services;
    // The initializer uses `Content`, `Game` and `Services`, so this member must be declared after
    // them. The scene is bound first because the factory gets its dependencies from `Services`.
    AudioManager& Manager = [this]() -> AudioManager& {
        Services.Bind<SceneObject>().To(Game.GetWorld().Scene());
        return CopyFactory<AudioManager>(Content.Load<Template>("sound/AudioManager"))(Services);
    }();
};

TEST_F(AudioManagerTest, FollowsThePlayersSettings) {
    SettingsModel settings;
    SettingsPromise promise;
    AudioSettingsBinder binder;
    binder.Construct(promise, Manager);
    // The binder was constructed before the settings exist and has to pick them up once the
    // promise is fulfilled.
    promise.Set(&settings);
    Run(0.3f);
    EXPECT_EQ(Volume(AudioChannelEnum::Mechanics), 1);

    settings.IsFxOn.Set(false);
    Run(0.3f);
    for (AudioChannelEnum channel :
         {AudioChannelEnum::Ambient, AudioChannelEnum::Character, AudioChannelEnum::Mechanics,
          AudioChannelEnum::UI, AudioChannelEnum::Default})
        EXPECT_EQ(Volume(channel), 0) << EnumText(channel);
    // Music has a setting of its own and stays at full volume while the effects are off.
    EXPECT_EQ(Volume(AudioChannelEnum::Music), 1);

    settings.IsFxOn.Set(true);
    settings.IsMusicOn.Set(false);
    Run(0.3f);
    EXPECT_EQ(Volume(AudioChannelEnum::UI), 1);
    EXPECT_EQ(Volume(AudioChannelEnum::Music), 0);
}

TEST_F(AudioManagerTest, OnlyJinglesTurnTheMusicDown) {
    Manager.PlayUiOneShot(AudioUiEventEnum::ButtonClick, nullptr);
    // Each window sound plays from two sources, since its clip has half the usual volume.
    EXPECT_EQ(SoundEngine.VoicesInUse(), 2);
    // Changes of volume are given 0.3 s to take effect before they are read, so that a click that
    // did lower the music would show here.
    Run(0.3f);
    EXPECT_EQ(Volume(AudioChannelEnum::Music), 1);

    Manager.PlayUiOneShot(AudioUiEventEnum::LevelSuccess, nullptr);
    Run(0.3f);
    EXPECT_FLOAT_EQ(Volume(AudioChannelEnum::Music), 0.2f);
    // Twelve seconds are enough for the jingle to be over and the music to be back at full volume.
    Run(12);
    EXPECT_EQ(Volume(AudioChannelEnum::Music), 1);
}

TEST_F(AudioManagerTest, DistantSoundsAreQuieter) {
    SceneObject& camera = Game.GetWorld().Scene().AddChild("Camera");
    AudioSource& source = Game.GetWorld().Scene().AddChild("Door").Add<AudioSource>();
    source.Group = Manager.GetMixerGroup(AudioChannelEnum::Mechanics);
    source.Object().SetPosition({40, 0});
    // There is no listener yet, so distance has no effect, even 40 units away.
    EXPECT_EQ(SoundEngine.DistanceGain(source), 1);

    camera.Add<AudioListener>();
    Run(0.1f);
    EXPECT_EQ(SoundEngine.DistanceGain(source), 0);
    source.Object().SetPosition({3, 0});
    EXPECT_EQ(SoundEngine.DistanceGain(source), 1);
    source.Object().SetPosition({8, 0});
    // Between the near range with full volume and the far range with silence, the gain falls
    // gradually. The bounds are wide, so the exact curve may change without breaking the test.
    float gainInBetween = SoundEngine.DistanceGain(source);
    EXPECT_GT(gainInBetween, 0.1f);
    EXPECT_LT(gainInBetween, 0.7f);
    // The group decides whether distance counts: the same source at the same place is at full
    // volume as music.
    source.Group = Manager.GetMixerGroup(AudioChannelEnum::Music);
    EXPECT_EQ(SoundEngine.DistanceGain(source), 1);
}

TEST_F(AudioManagerTest, SoundsAreHeardFromTheirSide) {
    SoundEngine.SetListener(Vector2(10, 0));
    AudioSource& source = Game.GetWorld().Scene().AddChild("Door").Add<AudioSource>();
    source.Group = Manager.GetMixerGroup(AudioChannelEnum::Mechanics);
    // The listener is at x = 10, so a source at 6 is 4 units to the left and is panned by -0.5.
    // Those at -30 and 30 are 40 and 20 units away and stop at the ends of the range, -1 and 1.
    for (auto [x, pan] : {std::pair{10.0f, 0.0f}, {6, -0.5f}, {-30, -1}, {30, 1}}) {
        source.Object().SetPosition({x, 0});
        EXPECT_EQ(SoundEngine.Pan(source), pan) << x;
    }
    source.Group = Manager.GetMixerGroup(AudioChannelEnum::UI);
    // The source is still at x = 30, but interface sounds stay in the centre.
    EXPECT_EQ(SoundEngine.Pan(source), 0);
}

TEST_F(AudioManagerTest, EditorsChooseFromARangeOfEvents) {
    using enum AudioEventEnum;
    EXPECT_EQ(AudioFilterUtils::GetFiltered(AudioEventFilterEnum::Map),
              (std::vector{MapTileBought, MapLevelOpened, MapLevelClick}));
    // `Any` covers all 66 names in `AudioEventEnum`.
    EXPECT_EQ(AudioFilterUtils::GetFiltered(AudioEventFilterEnum::Any).size(), 66u);
    EXPECT_EQ(AudioFilterUtils::GetFiltered(AudioEventFilterEnum::Common).back(), Custom5);
}

// Creates objects with a single sound, set up as a template would.
struct AudioDirectorTest : AudioManagerTest {
    // The object stays inactive while it is put together, so the director only becomes active with
    // its sound in place and `Construct` called. Callers may then use `Sounds[0].Source`, which
    // the given data leaves unset.
    AudioDirector& MakeDirector(AudioDirector::AudioSourceData sound) {
        SceneObject& object = Game.GetWorld().Scene().AddChild("Thing");
        object.SetActive(false);
        AudioDirector& director = object.Add<AudioDirector>();
        director.Sounds.push_back(std::move(sound));
        director.Construct(nullptr);
        object.SetActive(true);
        return director;
    }
    std::shared_ptr<AudioClip> LoadClip(const char* name) { return Content.Load<AudioClip>(name); }
};

TEST_F(AudioDirectorTest, EventsWithinTheMinimumDelayAreSilent) {
    AudioDirector& director = MakeDirector({.Event = AudioEventEnum::Jump,
                                            .Type = AudioSourceClipTypeEnum::RandomSingle,
                                            .Clips = {LoadClip("sound/Jump1"), LoadClip("sound/Jump2")},
                                            .MinEventDelay = 0.5f});
    // The director has no sound for this event, so nothing may play.
    director.Model().Event.Next(AudioEventEnum::Landing);
    EXPECT_EQ(SoundEngine.VoicesInUse(), 0);
    director.Model().Event.Next(AudioEventEnum::Jump);
    // The second jump comes at the same moment as the first, well within 0.5 s, and is dropped
    // rather than queued.
    director.Model().Event.Next(AudioEventEnum::Jump);
    EXPECT_EQ(SoundEngine.VoicesInUse(), 1);
    Run(0.1f);
    Game.Time().SetTimeScale(0);
    // The minimum delay continues to run, as it counts real time.
    Run(0.45f);
    // The first jump may or may not have ended by now, so the count is compared with the one just
    // before the event. By this time, 0.1 + 0.45 = 0.55 s have passed since the first jump, more
    // than the delay of 0.5 s.
    int voicesBefore = SoundEngine.VoicesInUse();
    director.Model().Event.Next(AudioEventEnum::Jump);
    EXPECT_EQ(SoundEngine.VoicesInUse(), voicesBefore + 1);
}

TEST_F(AudioDirectorTest, SwitchingASoundOnAgainPostponesItsStop) {
    AudioDirector& director = MakeDirector({.Event = AudioEventEnum::Sniff,
                                            .Clips = {LoadClip("sound/SniffTrail")},
                                            .Loop = true,
                                            .FadeInTime = 0.2f,
                                            .AutoStopDelay = 0.75f});
    AudioSource& source = *director.Sounds[0].Source;
    // The sound is switched on every 0.5 s and stops by itself after 0.75 s. If the stop weren't
    // postponed each time, it would fall into the second round.
    for (int i = 0; i < 4; ++i) {
        director.Model().ToggleEvent.Next({AudioEventEnum::Sniff, true});
        // A sound that is already playing doesn't fade in again.
        EXPECT_EQ(source.Volume, i == 0 ? 0 : 1);
        Run(0.5f);
        EXPECT_TRUE(source.IsPlaying());
    }
    // With the 0.5 s from the last round, this is 0.9 s after the last event, so the stop at 0.75
    // s has passed.
    Run(0.4f);
    EXPECT_FALSE(source.IsPlaying());
    director.Model().ToggleEvent.Next({AudioEventEnum::Sniff, true});
    // Destroying the object must also end its looping sound, or the voice would stay in use.
    director.Object().Destroy();
    Run(1);
    EXPECT_EQ(SoundEngine.VoicesInUse(), 0);
}

TEST_F(AudioDirectorTest, MusicResumesWhereAnotherSceneLeftOff) {
    auto makePlayingDirector = [this](AudioEventEnum event) -> AudioDirector& {
        AudioDirector& director = MakeDirector(
            {.Event = event, .Clips = {LoadClip("sound/MusicEvening")}, .Loop = true, .MinEventDelay = 0});
        director.Model().ToggleEvent.Next({event, true});
        return director;
    };
    AudioDirector& mapDirector = makePlayingDirector(AudioEventEnum::Music);
    Run(3);
    mapDirector.Object().Destroy();
    Run(1);
    // The position is kept from the moment the first director was destroyed. The second that
    // passed in between doesn't count, or this would be near 4.
    EXPECT_NEAR(makePlayingDirector(AudioEventEnum::Music).Sounds[0].Source->PlaybackSeconds(), 3, 0.1f);
    // The clip is the same, but the event is another, and then playback starts from the beginning.
    EXPECT_EQ(makePlayingDirector(AudioEventEnum::Fly).Sounds[0].Source->PlaybackSeconds(), 0);
}

// Returns the volume of the loudest sound that OpenAL is playing. OpenAL only hears of a change to an
// `AudioSource` with the next update.
static float LoudestVolume() {
    float loudest = 0;
    // Goes through the source ids from 1 up to the first one that isn't in use as a name, so it
    // relies on OpenAL numbering them without gaps.
    for (ALuint voice = 1; alIsSource(voice); ++voice) {
        ALint state = 0;
        ALfloat gain = 0;
        alGetSourcei(voice, AL_SOURCE_STATE, &state);
        alGetSourcef(voice, AL_GAIN, &gain);
        // Stopped and paused sources keep their gain, so only playing ones count. The result is 0
        // if none plays.
        if (state == AL_PLAYING) loudest = std::max(loudest, gain);
    }
    return loudest;
}

TEST_F(AudioDirectorTest, MusicFadesInFromSilence) {
    for (auto type : {AudioSourceClipTypeEnum::RandomInfinite, AudioSourceClipTypeEnum::Predefined}) {
        AudioDirector& director = MakeDirector({.Event = AudioEventEnum::Music,
                                                .Type = type,
                                                .Clips = {LoadClip("sound/MusicShop")},
                                                .FadeInTime = 1.5f});
        director.Model().ToggleEvent.Next({AudioEventEnum::Music, true});
        // Checked before any time passes: the first moment must not be heard at full volume before
        // the fade begins.
        EXPECT_EQ(LoudestVolume(), 0);
        Run(2);
        EXPECT_EQ(LoudestVolume(), 1);
        // Without this, the old music would still be playing in the next round and hide its silent
        // start.
        director.Object().Destroy();
        Run(1);
    }
}

TEST_F(AudioDirectorTest, LevelsGetDifferentMusicUntilEveryPieceHasPlayed) {
    std::vector<std::shared_ptr<AudioClip>> pieces = {
        LoadClip("sound/MusicEvening"), LoadClip("sound/MusicShop"), LoadClip("sound/MusicGarden")};
    std::vector<std::shared_ptr<AudioClip>> playedClips;
    // Each level has a new director, so the order and the positions must be remembered outside of
    // it. Three pieces over six levels make two full rounds.
    for (int level = 0; level < 6; ++level) {
        AudioDirector& director = MakeDirector({.Event = AudioEventEnum::Music,
                                                .Type = AudioSourceClipTypeEnum::RandomInfinite,
                                                .Clips = pieces,
                                                .DelayBetweenClips = {5, 12}});
        director.Model().ToggleEvent.Next({AudioEventEnum::Music, true});
        Run(2);
        const AudioSource& source = *director.Sounds[0].Source;
        playedClips.push_back(source.Clip);
        // From the fourth level on, each piece starts 2 seconds in, where it left off.
        EXPECT_NEAR(source.PlaybackSeconds(), level < 3 ? 2 : 4, 0.2f);
        director.Object().Destroy();
        Run(1);
    }
    // Only the first three entries are compared with the pieces, so each piece must occur once
    // among them. The next line then expects the second round to repeat their order.
    EXPECT_TRUE(std::is_permutation(pieces.begin(), pieces.end(), playedClips.begin()));
    EXPECT_TRUE(std::equal(playedClips.begin(), playedClips.begin() + 3, playedClips.begin() + 3));
}

TEST_F(AudioDirectorTest, MusicContinuesAfterItsBreakWhileTheGameIsPaused) {
    AudioDirector& director =
        MakeDirector({.Event = AudioEventEnum::Music,
                      .Type = AudioSourceClipTypeEnum::RandomInfinite,
                      .Clips = {LoadClip("sound/OldPiece1"), LoadClip("sound/OldPiece2")},
                      .DelayBetweenClips = {5, 5}});
    director.Model().ToggleEvent.Next({AudioEventEnum::Music, true});
    Run(0.1f);
    Game.Time().SetTimeScale(0);
    // Read while the first piece is playing, since the source may get another clip later.
    const float length = director.Sounds[0].Source->Clip->Seconds();
    // The piece has already played for 0.1 s, so it ends after `length` - 0.1 and its break of 5 s
    // after `length` + 4.9. This stops 0.2 s before that, and the next run goes 0.3 s beyond it.
    Run(length + 4.7f);
    EXPECT_EQ(SoundEngine.VoicesInUse(), 0);
    Run(0.5f);
    EXPECT_EQ(SoundEngine.VoicesInUse(), 1);
}

// Each round sets up the same music again, as every level does.
TEST_F(AudioDirectorTest, NoPieceComesTwiceInARow) {
    const std::vector<std::shared_ptr<AudioClip>> pieces = {LoadClip("sound/Step1"), LoadClip("sound/Step2")};
    // The break of 0.2 s is longer than a step of 0.05 s, so the loops below can notice that a
    // piece has ended before another one starts.
    AudioDirector& director = MakeDirector({.Event = AudioEventEnum::Music,
                                            .Type = AudioSourceClipTypeEnum::RandomInfinite,
                                            .Clips = pieces,
                                            .DelayBetweenClips = {0.2f, 0.2f}});
    // The reference is used in all rounds, so setting up the music again must keep the same
    // source.
    const AudioSource& source = *director.Sounds[0].Source;
    std::string previousName;
    for (int round = 0; round < 20; ++round) {
        // Comes during the break after the previous piece. Starting over with the same list must
        // not forget which piece was last.
        director.Model().SetupSource.Next({AudioEventEnum::Music, pieces, true});
        while (!source.IsPlaying()) Run(0.05f);
        EXPECT_NE(source.Clip->Name(), previousName) << round;
        previousName = source.Clip->Name();
        while (source.IsPlaying()) Run(0.05f);
    }
}

TEST_F(AudioDirectorTest, PlaysOneClipAfterAnotherUntilTheListIsEmpty) {
    // The director starts with no clips at all and gets its first one from the event below.
    AudioDirector& director =
        MakeDirector({.Event = AudioEventEnum::Ambient, .Type = AudioSourceClipTypeEnum::RandomInfinite});
    Run(0.1f);
    auto& setupSource = director.Model().SetupSource;
    setupSource.Next({AudioEventEnum::Ambient, {LoadClip("sound/Step1")}, true});
    // A single clip is repeated without a break, so one voice is in use at each check.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(SoundEngine.VoicesInUse(), 1);
        Run(0.4f);
    }
    // With an empty list, nothing follows the current clip, and the voice is free within a second.
    setupSource.Next({AudioEventEnum::Ambient, {}, false});
    Run(1);
    EXPECT_EQ(SoundEngine.VoicesInUse(), 0);
}

}  // namespace
