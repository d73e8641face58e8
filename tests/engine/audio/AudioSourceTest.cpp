/*
 * Steps a game loop and an audio engine by the same number of seconds and checks what an audio
 * source then reports. The fixture owns the loop, a silent engine and one source on an object in
 * the scene. The tests load short generated clips into that source and follow its position and the
 * number of voices in use. The last test leaves the fixture aside and starts an engine for real
 * speakers.
 */
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Log.h"
#include "engine/scene/Loop.h"

#include <filesystem>
#include <vector>

#include <gtest/gtest.h>
#include <sndfile.h>

namespace Engine {

// Writes a mono Ogg Vorbis file at 8000 samples per second, so a clip of 1 s has 8000 samples. The
// returned pointer's deleter destroys the clip first and then removes its file.
static std::shared_ptr<AudioClip> MakeAudioClip(float seconds) {
    std::string path =
        std::filesystem::temp_directory_path() / ("click" + std::to_string(::getpid()) + ".ogg");
    std::vector<float> samples(static_cast<std::size_t>(seconds * 8000), 0.5f);
    SF_INFO info{.samplerate = 8000, .channels = 1, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
    SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
    sf_writef_float(file, samples.data(), static_cast<sf_count_t>(samples.size()));
    sf_close(file);
    return {new AudioClip("click", path), [path](AudioClip* clip) {
                delete clip;
                std::filesystem::remove(path);
            }};
}

class AudioSourceTest : public testing::Test {
protected:
    // The game moves before the audio, so the audio update sees what the game changed in this
    // frame.
    void RunFrame(float seconds) {
        Game.Step(seconds);
        Audio.Update(seconds);
    }
    Loop Game{Workers::Mode::Repeatable};
    AudioEngine Audio{AudioEngine::Kind::None};
    AudioSource& Source = Game.GetWorld().Scene().AddChild("Dog").Add<AudioSource>();
};

TEST_F(AudioSourceTest, ResumesWhereItWasPausedAndEndsWithItsObject) {
    Source.Clip = MakeAudioClip(1);
    Source.Play();
    RunFrame(0.4f);
    Source.Pause();
    // Five seconds exceed the clip's length, so a source that ran on while paused couldn't resume
    // at 0.4 s.
    RunFrame(5);
    EXPECT_FALSE(Source.IsPlaying());
    Source.Play();
    RunFrame(0.4f);
    EXPECT_TRUE(Source.IsPlaying());
    EXPECT_NEAR(Source.PlaybackSeconds(), 0.8f, 0.01f);
    // A source that is already playing starts over.
    Source.Play();
    RunFrame(0.4f);
    EXPECT_NEAR(Source.PlaybackSeconds(), 0.4f, 0.01f);
    // 0.4 s + 0.7 s = 1.1 s, which is past the end of the 1 s clip.
    RunFrame(0.7f);
    EXPECT_FALSE(Source.IsPlaying());

    Source.SetPlaybackSeconds(0.5f);
    Source.Play();
    // A one-shot sound takes a voice of its own beside the clip's, hence two voices.
    Source.PlayOneShot(MakeAudioClip(1));
    EXPECT_EQ(Audio.VoicesInUse(), 2);
    Source.Object().SetActive(false);
    EXPECT_EQ(Audio.VoicesInUse(), 0);
    Source.Play();
    EXPECT_FALSE(Source.IsPlaying());
    Source.PlaysWhenEnabled = true;
    Source.Object().SetActive(true);
    EXPECT_TRUE(Source.IsPlaying());
    Source.Object().Destroy();
    RunFrame(0.1f);
    EXPECT_EQ(Audio.VoicesInUse(), 0);
}

TEST_F(AudioSourceTest, PausesOnlyWithTheApp) {
    Source.Clip = MakeAudioClip(1);
    Source.Play();
    // A time scale of 0 stops game time but not sound: the position still moves by the full 0.5 s.
    Game.Time().SetTimeScale(0);
    RunFrame(0.5f);
    EXPECT_NEAR(Source.PlaybackSeconds(), 0.5f, 0.01f);
    Audio.SetPaused(true);
    RunFrame(2);
    EXPECT_NEAR(Source.PlaybackSeconds(), 0.5f, 0.01f);
}

TEST(AudioEngineOnThisMachine, StartsWithOrWithoutSpeakers) {
    int loggedLines = 0;
    int listener = Log::Listen([&](const LogLine&) { ++loggedLines; });
    {
        // The engine is destroyed at the end of this block, while the listener still counts, so
        // messages from its shutdown are included.
        AudioEngine audio(AudioEngine::Kind::Speakers);
        AudioOutput output;
        output.Volume = 0;
        // Clips longer than 10 s are streamed.
        AudioVoiceId voice = audio.Play(output, MakeAudioClip(11), {});
        // Five updates make 0.1 s, far less than the clip's 11 s.
        for (int i = 0; i < 5; ++i) audio.Update(0.02f);
        EXPECT_TRUE(audio.IsPlaying(voice));
    }
    Log::StopListening(listener);
    EXPECT_LE(loggedLines, 1);
}

}  // namespace Engine
