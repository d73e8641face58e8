/*
 * Checks the audio engine by listening to it: the fixture's engine renders into memory, and the
 * tests play generated tones and measure the recording. Update moves time and leaves the samples
 * of that time in RecordedSamples, so they must be read before the next Update. Where it can, a
 * test compares the volume with an earlier measurement of the same tone, and so needs no absolute
 * values. Covered are mixers, pausing, repeating, ending, the limits on voices and volume, the
 * cache of decoded clips, and files that can't be played.
 */
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioEngine.h"
#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Workers.h"
#include "tools/AllocationCount.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <numbers>

#include <gmock/gmock.h>
#include <sndfile.h>

namespace Engine {

// Records what the speakers would play.
class AudioEngineTest : public testing::Test {
protected:
    static constexpr int Rate = AudioEngine::RecordedRate;

    AudioEngineTest() {
        _folder = std::filesystem::temp_directory_path() / ("sounds" + std::to_string(::getpid()));
        std::filesystem::create_directories(_folder);
        // The listener holds this, so the destructor must remove it before the fixture is gone.
        _logListener = Log::Listen([this](const LogLine& line) { LoggedLines.push_back(line.Text); });
        // Keeps expected errors out of the test's output, while LoggedLines still receives them.
        Log::SetPrintLevel(static_cast<LogLevel>(100));
    }
    ~AudioEngineTest() override {
        Log::StopListening(_logListener);
        Log::SetPrintLevel(LogLevel::Info);
        std::filesystem::remove_all(_folder);
    }

    // Creates a tone of constant volume, or one that fades in from silence over its whole length.
    std::shared_ptr<AudioClip> MakeTone(float seconds, float hertz, bool fadesIn = false) {
        // Tones of equal length and pitch get the same path, and the later one overwrites the
        // file. The fade isn't part of the name, so a test must not mix both kinds at one length
        // and pitch.
        std::string path = _folder / (std::to_string(seconds) + std::to_string(hertz) + ".ogg");
        std::vector<float> samples(static_cast<std::size_t>(seconds * Rate));
        for (std::size_t i = 0; i < samples.size(); ++i) {
            float volume = fadesIn ? static_cast<float>(i) / static_cast<float>(samples.size()) : 1;
            samples[i] = 0.5f * volume *
                         std::sin(2 * std::numbers::pi_v<float> * hertz * static_cast<float>(i) / Rate);
        }
        // The content is WAV although the name says .ogg, as libsndfile writes what the format
        // field asks for.
        SF_INFO info{.samplerate = Rate, .channels = 1, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
        SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
        sf_writef_float(file, samples.data(), static_cast<sf_count_t>(samples.size()));
        // Closing completes the file's header, so the clip is made after it.
        sf_close(file);
        return std::make_shared<AudioClip>("tone", path);
    }
    std::string Write(const char* name, std::string_view content) {
        std::string path = _folder / name;
        std::ofstream(path) << content;
        return path;
    }

    // Advances the engine and returns how loud it was, on both channels together. OpenAL changes volumes
    // gradually, so the tests ignore the first result after a sudden change.
    float AdvanceAndMeasure(float seconds = 0.05f) {
        Audio.Update(seconds);
        double sum = 0;
        // Takes the root of the mean square, so a steady tone gives the same result for any length
        // of many waves. A time too short to record a sample would divide zero by zero.
        for (float sample : Audio.RecordedSamples()) sum += sample * sample;
        return static_cast<float>(std::sqrt(sum / static_cast<double>(Audio.RecordedSamples().size())));
    }

    AudioEngine Audio{AudioEngine::Kind::Recorded};
    // Declared after Audio and so destroyed before it, because an output ends its sounds when it
    // is destroyed.
    AudioOutput Output;
    std::vector<std::string> LoggedLines;

private:
    std::filesystem::path _folder;
    int _logListener;
};

// The snapshots change just the Master group, so what they do to a sound in Music shows that
// levels are passed down to child groups. Normal lists no levels and brings the groups back to
// their own.
static std::shared_ptr<AudioMixer> MakeMixer() {
    auto mixer = std::make_shared<AudioMixer>();
    FieldContext context(true);
    DescriptionOf<AudioMixer>().Read(mixer.get(), Json::Parse(R"({
        "Groups": [{"Name": "Master"}, {"Name": "Music", "Parent": "Master", "Level": {"Volume": 0.5}}],
        "Snapshots": [{"Name": "Normal"},
                      {"Name": "Silent", "Levels": [{"Group": "Master", "Level": {"Volume": 0}}]},
                      {"Name": "Dull", "Levels": [{"Group": "Master", "Level": {"Treble": 0.1}}]}]})"),
                                     context);
    return mixer;
}

TEST_F(AudioEngineTest, BlendsSnapshotsFromTheCurrentLevels) {
    auto mixer = MakeMixer();
    Output.Loop = true;
    Audio.Play(Output, MakeTone(1, 500), {});
    AdvanceAndMeasure();
    float fullVolume = AdvanceAndMeasure();
    Output.Group = mixer->FindGroup("Music");
    AdvanceAndMeasure();
    EXPECT_NEAR(AdvanceAndMeasure() / fullVolume, 0.5f, 0.02f);

    EXPECT_FALSE(mixer->TransitionTo("Nowhere", 1));
    EXPECT_TRUE(mixer->TransitionTo("Silent", 1));
    Audio.Update(0.45f);
    // `AdvanceAndMeasure` adds 0.05 s, so this is halfway through the blend: the master is at 0.5, and so is
    // the music's own level.
    EXPECT_NEAR(AdvanceAndMeasure() / fullVolume, 0.25f, 0.03f);
    // Blend back from there. After half a second, the master is at 0.75.
    mixer->TransitionTo("Normal", 1);
    Audio.Update(0.45f);
    // The master's 0.75 times the music's own 0.5 is 0.375.
    EXPECT_NEAR(AdvanceAndMeasure() / fullVolume, 0.375f, 0.03f);
    mixer->TransitionTo("Silent", 0);
    AdvanceAndMeasure();
    EXPECT_EQ(AdvanceAndMeasure(), 0);
}

TEST_F(AudioEngineTest, MutesMusicWhateverTheMainMixerDoes) {
    Assets content("assets");
    auto music = content.Load<AudioMixer>("sound/mixers/Music");
    auto main = content.Load<AudioMixer>("sound/mixers/Main");
    Output.Group = music->FindGroup("Music");
    Output.Loop = true;
    Audio.Play(Output, MakeTone(1, 500), {});
    AdvanceAndMeasure();
    EXPECT_GT(AdvanceAndMeasure(), 0);
    music->TransitionTo("Muted", 0.1f);
    main->TransitionTo("Pause", 0.5f);
    // Both blends are over by now, even the one of 0.5 s. Main stays in Pause for the rest of the
    // test, so the music that returns below doesn't depend on it.
    Audio.Update(0.6f);
    EXPECT_EQ(AdvanceAndMeasure(), 0);
    music->TransitionTo("Normal", 0);
    AdvanceAndMeasure();
    EXPECT_GT(AdvanceAndMeasure(), 0);
}

TEST_F(AudioEngineTest, DullsOnlyTheTreble) {
    auto mixer = MakeMixer();
    Output.Group = mixer->FindGroup("Music");
    Output.Loop = true;
    // Each tone is compared with itself before the change: the low one may lose about a tenth,
    // while the high one must lose about three quarters.
    for (auto [hertz, min, max] : {std::tuple(200.0f, 0.9f, 1.0f), std::tuple(12000.0f, 0.0f, 0.25f)}) {
        mixer->TransitionTo("Normal", 0);
        AudioVoiceId voice = Audio.Play(Output, MakeTone(1, hertz), {});
        AdvanceAndMeasure();
        float clearVolume = AdvanceAndMeasure();
        mixer->TransitionTo("Dull", 0);
        AdvanceAndMeasure();
        float ratio = AdvanceAndMeasure() / clearVolume;
        EXPECT_TRUE(ratio >= min && ratio <= max + 0.01f) << hertz << " Hz: " << ratio;
        Audio.Stop(voice);
        // Lets the stopped tone fade out, or it would be part of the next measurement.
        Audio.Update(0.5f);
    }
}

TEST_F(AudioEngineTest, PausesResumesAndSeeks) {
    // One clip is kept in memory, the other is streamed.
    for (float length : {2.0f, 12.0f}) {
        // The tone grows louder from start to end, so its volume also tells whether it goes on
        // from the right place.
        auto clip = MakeTone(length, 500, true);
        EXPECT_EQ(clip->IsStreamed(), length > 10);
        AudioVoiceId voice = Audio.Play(Output, clip, {});
        Audio.Update(length / 2);
        float volumeBefore = AdvanceAndMeasure();
        float secondsBefore = Audio.PlaybackSeconds(voice);
        EXPECT_NEAR(secondsBefore, length / 2 + 0.05f, 0.01f);

        Audio.SetPaused(true);
        // Pausing the whole engine silences it from the first sample. Pausing a single voice fades
        // it, so the first result is ignored there.
        EXPECT_EQ(AdvanceAndMeasure(1), 0);
        Audio.SetPaused(false);
        EXPECT_EQ(Audio.PlaybackSeconds(voice), secondsBefore);
        EXPECT_NEAR(AdvanceAndMeasure() / volumeBefore, 1, 0.06f);

        Audio.Pause(voice);
        AdvanceAndMeasure();
        // Waits as long as the whole clip lasts, so a voice that kept running unheard would be
        // over by now.
        EXPECT_EQ(AdvanceAndMeasure(length), 0);
        EXPECT_TRUE(Audio.IsPaused(voice));
        Audio.Resume(voice);
        AdvanceAndMeasure();
        // The tone has grown since: in the short clip, from about 0.51 to 0.59 of its full volume,
        // a ratio of 1.15.
        EXPECT_NEAR(AdvanceAndMeasure() / volumeBefore, 1, 0.2f);
        // `AdvanceAndMeasure` was called three times while the sound wasn't paused, for 0.05 s each.
        EXPECT_NEAR(Audio.PlaybackSeconds(voice), secondsBefore + 0.15f, 0.03f);

        // Leaves 0.1 s, so the voice still plays after 0.05 s and is over after another 0.1 s. An
        // ended voice reports position 0.
        Audio.Seek(voice, length - 0.1f);
        Audio.Update(0.05f);
        EXPECT_TRUE(Audio.IsPlaying(voice));
        Audio.Update(0.1f);
        EXPECT_FALSE(Audio.IsPlaying(voice));
        EXPECT_EQ(Audio.PlaybackSeconds(voice), 0);
    }
}

TEST_F(AudioEngineTest, RepeatsWithoutAGap) {
    Output.Loop = true;
    for (float length : {0.5f, 11.0f}) {
        // Starts 0.2 s before the end, so the repeat falls into the eight measurements, which
        // cover 0.1 to 0.5 s. A gap of 2 ms in one of them would lower it by about 2 percent. Both
        // lengths hold whole waves, so the end joins the beginning smoothly.
        AudioVoiceId voice = Audio.Play(Output, MakeTone(length, 500), {.FromSeconds = length - 0.2f});
        AdvanceAndMeasure();
        float volume = AdvanceAndMeasure();
        for (int i = 0; i < 8; ++i) EXPECT_NEAR(AdvanceAndMeasure() / volume, 1, 0.02f) << length;
        EXPECT_TRUE(Audio.IsPlaying(voice));
        Audio.StopAll(Output);
        Audio.Update(0.5f);
    }
}

TEST_F(AudioEngineTest, SoundsEndWithoutClicks) {
    constexpr float FrameSeconds = 1 / 60.0f, Hertz = 500;
    // The most that the tone itself changes from one sample to the next.
    constexpr float LargestWaveStep = 0.5f * 2 * std::numbers::pi_v<float> * Hertz / Rate;
    Output.Loop = true;
    auto clip = MakeTone(1, Hertz);
    // The plus turns each lambda into a function pointer. Without it, the two would have different
    // types and couldn't share a list.
    for (auto end : {+[](AudioEngine&audio, AudioOutput&output, AudioVoiceId) { audio.StopAll(output); },
                     +[](AudioEngine&audio, AudioOutput&, AudioVoiceId voice) { audio.Pause(voice); }}) {
        AudioVoiceId voice = Audio.Play(Output, clip, {});
        // After these seven frames, the sound is in the middle of a wave, where a sudden stop would click.
        for (int i = 0; i < 7; ++i) Audio.Update(FrameSeconds + 0.0003f);
        end(Audio, Output, voice);
        EXPECT_FALSE(Audio.IsPlaying(voice));
        // Left and right samples alternate, so this is the last left one before the sound ends.
        // Starting from it, a jump between two recordings counts too.
        float previousSample = Audio.RecordedSamples()[Audio.RecordedSamples().size() - 2], largestStep = 0;
        for (int i = 0; i < 30; ++i) {
            Audio.Update(FrameSeconds);
            for (std::size_t left = 0; left < Audio.RecordedSamples().size(); left += 2) {
                float sample = Audio.RecordedSamples()[left];
                largestStep = std::max(largestStep, std::abs(sample - previousSample));
                previousSample = sample;
            }
        }
        EXPECT_LT(largestStep, LargestWaveStep * 1.1f);
        EXPECT_EQ(AdvanceAndMeasure(), 0);
    }
}

TEST_F(AudioEngineTest, SoundsThatStartTogetherAreAsLoudAsTheLoudest) {
    auto clip = MakeTone(1, 500);
    Audio.Play(Output, clip, {.IsOneShot = true});
    AdvanceAndMeasure();
    float singleVolume = AdvanceAndMeasure();
    Audio.StopAll(Output);
    Audio.Update(0.5f);

    // These volumes add up to 5.5, and even out of step the sounds would together be about twice
    // as loud as the loudest (the root of 3.85).
    std::array<AudioOutput, 10> outputs;
    for (std::size_t i = 0; i < outputs.size(); ++i) {
        outputs[i].Volume = 0.1f * static_cast<float>(i + 1);
        // As in the game, each has a slightly different pitch, so their waves aren't in step.
        Audio.Play(outputs[i], clip, {.IsOneShot = true, .Pitch = 1 + 0.004f * static_cast<float>(i)});
    }
    Audio.Update(0.3f);
    // Neighbors are 2 Hz apart (0.004 * 500), so their sum swells twice a second, and half a
    // second covers one whole swell. The shortest sound lasts 1 / 1.036 s, so all of them are
    // still playing at 0.8 s.
    EXPECT_NEAR(AdvanceAndMeasure(0.5f) / singleVolume, 1, 0.25f);
    // A sound that starts later isn't dropped, so eleven are playing now.
    Audio.Play(Output, clip, {.IsOneShot = true});
    EXPECT_EQ(Audio.VoicesInUse(), 11);
}

TEST_F(AudioEngineTest, NeverClips) {
    // Six tones of 0.5 in step would reach 3. The lower bound shows that they are held close to 1
    // and not turned down to the height of a single tone.
    for (int i = 0; i < 6; ++i) Audio.Play(Output, MakeTone(1, 500), {});
    Audio.Update(0.5f);
    EXPECT_LE(std::ranges::max(Audio.RecordedSamples()), 1);
    EXPECT_GT(std::ranges::max(Audio.RecordedSamples()), 0.8f);
}

TEST_F(AudioEngineTest, WaitsBeforeADelayedSound) {
    AudioVoiceId voice = Audio.Play(Output, MakeTone(0.5f, 500), {.DelaySeconds = 0.2f});
    EXPECT_EQ(AdvanceAndMeasure(0.1f), 0);
    // A delayed voice counts as playing while it is still silent. The delay ends with the next 0.1
    // s, and the measurement after that hears the tone.
    EXPECT_TRUE(Audio.IsPlaying(voice));
    AdvanceAndMeasure(0.1f);
    EXPECT_GT(AdvanceAndMeasure(), 0.1f);
}

TEST_F(AudioEngineTest, TakesAVoiceFromTheSoftestOneShot) {
    AudioOutput music;
    AudioVoiceId song = Audio.Play(music, MakeTone(1, 300), {});
    auto clip = MakeTone(1, 500);
    AudioVoiceId softest;
    for (int i = 1; i < AudioEngine::MaxVoices; ++i) {
        // Together with the song, these take up all voices. Number 20 is the softest but neither
        // the oldest nor the newest, so it can't be its age that makes it give way.
        AudioVoiceId shot = Audio.Play(Output, clip, {.IsOneShot = true, .Volume = i == 20 ? 0.1f : 0.5f});
        if (i == 20) softest = shot;
    }
    EXPECT_TRUE(Audio.IsPlaying(softest));
    AudioVoiceId newest = Audio.Play(Output, clip, {.IsOneShot = true});
    EXPECT_FALSE(Audio.IsPlaying(softest));
    EXPECT_TRUE(Audio.IsPlaying(newest) && Audio.IsPlaying(song));
    // When an output is destroyed, its sounds end too.
    {
        AudioOutput shortLivedOutput;
        // This sound takes a voice of its own and frees it at the closing brace, hence one less
        // than MaxVoices below.
        EXPECT_TRUE(Audio.IsPlaying(Audio.Play(shortLivedOutput, clip, {})));
    }
    EXPECT_EQ(Audio.VoicesInUse(), AudioEngine::MaxVoices - 1);
}

TEST_F(AudioEngineTest, CachesRecentlyPlayedSounds) {
    // With workers, a longer clip can be heard only after DeliverResults. The tests without
    // workers hear their clips right away.
    Workers workers(Workers::Mode::Repeatable);
    Output.Loop = true;
    auto step = MakeTone(0.5f, 300), bark = MakeTone(1, 500), wheel = MakeTone(8, 400);
    AudioVoiceId voice = Audio.Play(Output, wheel, {});
    // The sound waits until another thread has decoded the clip, and then plays from its beginning.
    EXPECT_EQ(AdvanceAndMeasure(), 0);
    EXPECT_TRUE(Audio.IsPlaying(voice));
    workers.DeliverResults();
    EXPECT_GT(AdvanceAndMeasure(), 0.1f);

    // RequestBuffer returns 0 while the samples aren't ready, but has them decoded, so bark is
    // there after the next delivery.
    auto requestSamples = [&](const std::shared_ptr<AudioClip>& clip) { return clip->RequestBuffer() != 0; };
    EXPECT_TRUE(requestSamples(step)) << "a step must be heard as it is taken";
    EXPECT_FALSE(requestSamples(bark));
    workers.DeliverResults();
    EXPECT_TRUE(requestSamples(bark));
    // Together, these eight clips are larger than the cache.
    std::vector<std::shared_ptr<AudioClip>> otherClips;
    for (int i = 0; i < 8; ++i) {
        otherClips.push_back(MakeTone(7, 600 + 10.0f * static_cast<float>(i)));
        otherClips.back()->Preload();
        workers.DeliverResults();
        EXPECT_TRUE(requestSamples(otherClips.back()));
    }
    EXPECT_TRUE(requestSamples(step));
    // The clips that weren't used lately have made room: bark and the first of the eight.
    EXPECT_FALSE(requestSamples(bark) || requestSamples(otherClips.front()));
    // A clip that is still playing stays.
    EXPECT_TRUE(requestSamples(wheel));
    EXPECT_GT(AdvanceAndMeasure(), 0.1f);
}

TEST_F(AudioEngineTest, LogsUnplayableSoundsOnce) {
    // One file doesn't exist, and the other begins like an Ogg file but holds no sound.
    for (std::string path : {std::string("/nowhere.ogg"), Write("noise.ogg", "OggS and then nothing")}) {
        LoggedLines.clear();
        AudioClip clip("bark", path);
        // Both clips have the same path, but each reports its own failure: the first when asked
        // for its length, the second when played. Playing that one again adds no line.
        auto playedClip = std::make_shared<AudioClip>("bark", path);
        EXPECT_EQ(clip.Seconds(), 0);
        EXPECT_FALSE(Audio.IsPlaying(Audio.Play(Output, playedClip, {})));
        EXPECT_FALSE(Audio.IsPlaying(Audio.Play(Output, playedClip, {})));
        // One line for each of the two clips.
        EXPECT_EQ(LoggedLines.size(), 2u);
        EXPECT_THAT(LoggedLines[0], testing::StartsWith("The sound bark cannot be played: "));
    }
}

TEST_F(AudioEngineTest, AllocatesNothingInSteadyPlay) {
    auto mixer = MakeMixer();
    auto song = MakeTone(12, 300), bark = MakeTone(0.1f, 500);
    Output.Group = mixer->FindGroup("Music");
    Output.Loop = true;
    Audio.Play(Output, song, {});
    Audio.Play(Output, bark, {.IsOneShot = true});
    // Starting the sounds may allocate, so this frame comes before the counting.
    Audio.Update(0.1f);
    long countBefore = allocationCount;
    for (int i = 0; i < 200; ++i) {
        // A bark every 0.16 s, a new blend every 0.8 s and another volume in each frame must all
        // make do with the memory that is already there, while the long song is streamed.
        if (i % 10 == 0) Audio.Play(Output, bark, {.IsOneShot = true});
        if (i % 50 == 0) mixer->TransitionTo(i % 100 ? "Normal" : "Dull", 0.3f);
        Output.Volume = 0.5f + 0.001f * static_cast<float>(i);
        Audio.Update(0.016f);
    }
    EXPECT_EQ(allocationCount, countBefore);
}

}  // namespace Engine
