#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Assets.h"
#include "engine/data/DataError.h"
#include "engine/data/SafeFile.h"
#include "engine/scene/Loop.h"
#include "engine/video/UiVideo.h"
#include "engine/video/VideoDecoder.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

const std::string Film = "assets/video/Opening.webm";

// How many pictures it shows, and no more than so many.
std::size_t Count(const std::shared_ptr<const VideoClip>& clip, std::size_t most) {
    VideoDecoder decoder(clip);
    Bitmap picture;
    double seconds = 0;
    std::size_t count = 0;
    while (count < most && decoder.Next(0, picture, seconds)) ++count;
    return count;
}

struct UiVideoTest : testing::Test {
    void Show(const std::string& path) {
        Video.SetClip(VideoClip::Read(path));
        for (int i = 0; i < 10 && !Video.IsPrepared().Value(); ++i) Root.Step(1 / 60.0);
        Video.Play();
    }

    Assets Content{"assets"};
    TestFolder Folder;
    Loop Root{Workers::Mode::Repeatable};
    UiVideo& Video = Root.GetWorld().Scene().AddChild("Video").Add<UiVideo>();
};

}  // namespace

TEST(VideoClipTest, ADamagedFileEndsThereAndHarmsNobody) {
    TestFolder folder;
    std::string whole = SafeFile::Read(Film).value();
    std::shared_ptr<VideoClip> clip = VideoClip::Read(Film);
    EXPECT_TRUE(clip->IsWhole());
    EXPECT_NEAR(clip->Seconds(), 25, 0.1);
    std::string begin = whole.substr(0, clip->PackedPicture(20).data() - clip->PackedPicture(0).data() + 400);
    SafeFile::Write(folder / "cut.webm", begin);
    std::shared_ptr<VideoClip> cut = VideoClip::Read(folder / "cut.webm");
    EXPECT_FALSE(cut->IsWhole());
    EXPECT_EQ(Count(cut, 100), cut->PictureCount());
    EXPECT_LT(cut->Seconds(), 1);

    // A byte here and there, most of them where the file says what comes next.
    std::size_t read = 0;
    for (std::size_t i = 0; i < 150; ++i) {
        std::string damaged = begin;
        damaged[i < 100 ? i * 4 : i * 7919 % begin.size()] ^= static_cast<char>(1 << i % 8 | 0x80);
        SafeFile::Write(folder / "damaged.webm", damaged);
        try {
            std::shared_ptr<VideoClip> some = VideoClip::Read(folder / "damaged.webm");
            EXPECT_LT(some->Seconds(), 60) << i;
            Count(some, 6);
            ++read;
        } catch (const DataError&) {
        }
    }
    EXPECT_GT(read, 50u);
    for (const char* nothing : {"", "no film at all"}) {
        SafeFile::Write(folder / "none.webm", nothing);
        EXPECT_THROW(VideoClip::Read(folder / "none.webm"), DataError);
    }
}

TEST_F(UiVideoTest, StaysWithItsSoundAlsoAfterAHitch) {
    AudioEngine audio(AudioEngine::Kind::Recorded);
    auto& sound = Video.Object().Add<AudioSource>();
    sound.Clip = Content.Load<AudioClip>("sound/Opening");
    auto pass = [&](double seconds) {
        Root.Step(seconds);
        audio.Update(static_cast<float>(seconds));
    };
    Show(Film);
    sound.Play();
    for (int i = 0; i < 60; ++i) pass(1 / 60.0);
    EXPECT_NEAR(Video.ShownSeconds(), 1, 0.04);
    EXPECT_NEAR(Video.ShownSeconds(), sound.Seconds(), 0.04);
    pass(0.5);
    for (int i = 0; i < 3; ++i) pass(1 / 60.0);
    EXPECT_NEAR(Video.ShownSeconds(), 1.55, 0.04);
    EXPECT_NEAR(Video.ShownSeconds(), sound.Seconds(), 0.04);
    EXPECT_FALSE(Video.IsBroken());
}

// Put away, it waits as the sounds do, or they would part.
TEST_F(UiVideoTest, StandsStillWithTheSounds) {
    AudioEngine audio(AudioEngine::Kind::None);
    Show(Film);
    audio.SetPaused(true);
    for (int i = 0; i < 60; ++i) Root.Step(1 / 60.0);
    EXPECT_EQ(Video.Seconds(), 0);
}

TEST_F(UiVideoTest, TellsWhenAFileEndsBeforeItsTime) {
    std::string whole = SafeFile::Read(Film).value();
    SafeFile::Write(Folder / "cut.webm", whole.substr(0, whole.size() / 20));
    Show(Folder / "cut.webm");
    EXPECT_FALSE(Video.IsBroken());
    for (int i = 0; i < 300 && !Video.IsBroken(); ++i) Root.Step(1 / 30.0);
    EXPECT_TRUE(Video.IsBroken());
}
