/*
 * Tests video from the file to the screen: reading whole, cut and damaged clips, converting
 * decoded pictures to the right colours, and keeping playback in step with sound. Clips are read
 * from real files, and damaged ones are made by changing a copy of the opening film in a test
 * folder. The playback tests share a fixture that shows a clip on a `UiVideo` and starts it once
 * it is prepared. From then on, time passes only through the steps that a test takes.
 */
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Assets.h"
#include "engine/data/DataError.h"
#include "engine/data/SafeFile.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"
#include "engine/video/UiVideo.h"
#include "engine/video/VideoDecoder.h"
#include "tests/engine/data/TestFolder.h"

#include <cstring>

#include <gtest/gtest.h>
#include <vpx/vpx_image.h>

using namespace Engine;

namespace {

const std::string OpeningPath = "assets/video/Opening.webm";

// Counts the pictures that can be decoded, up to `maxCount`.
std::size_t CountPictures(const std::shared_ptr<const VideoClip>& clip, std::size_t maxCount) {
    // The count is compared first, so no picture beyond `maxCount` is decoded. Decoding also ends
    // at the first picture that `Next` can't deliver.
    VideoDecoder decoder(clip);
    VideoPicture picture;
    double startSeconds = 0;
    std::size_t count = 0;
    while (count < maxCount && decoder.Next(0, picture, startSeconds)) ++count;
    return count;
}

// `Game` is declared after `Folder` and so is destroyed before it, which ends the video before the
// folder with its file goes away.
struct UiVideoTest : testing::Test {
    void Show(const std::string& path) {
        Video.SetClip(VideoClip::Read(path));
        // Preparing can take several frames. After 10 of them, the video is played anyway, so a
        // clip that never gets ready can't block the test.
        for (int i = 0; i < 10 && !Video.IsPrepared().Value(); ++i) Game.Step(1 / 60.0);
        Video.Play();
    }

    Assets Content{"assets"};
    TestFolder Folder;
    Loop Game{Workers::Mode::Repeatable};
    UiVideo& Video = Game.GetWorld().Scene().AddChild("Video").Add<UiVideo>();
};

}  // namespace

TEST(VideoClipTest, AClipEndsWhereItsFileIsDamaged) {
    TestFolder folder;
    std::string wholeFile = SafeFile::Read(OpeningPath).value();
    // The clip is kept because the pointers to its pictures 0 and 20 are subtracted below. That
    // works only while both lie in the same buffer.
    std::shared_ptr<VideoClip> clip = VideoClip::Read(OpeningPath);
    EXPECT_TRUE(clip->IsComplete());
    EXPECT_NEAR(clip->Seconds(), 25, 0.1);
    // Cut the file within its 21st picture. The 400 bytes cover the headers before the first picture and a
    // little of the 21st.
    std::string shortenedFile =
        wholeFile.substr(0, clip->CompressedPicture(20).data() - clip->CompressedPicture(0).data() + 400);
    SafeFile::Write(folder / "cut.webm", shortenedFile);
    std::shared_ptr<VideoClip> shortenedClip = VideoClip::Read(folder / "cut.webm");
    EXPECT_FALSE(shortenedClip->IsComplete());
    // The picture that was cut must not be counted: each one that the clip lists can be decoded.
    EXPECT_EQ(CountPictures(shortenedClip, 100), shortenedClip->PictureCount());
    EXPECT_LT(shortenedClip->Seconds(), 1);

    // Damage one byte at a time, mostly in the headers at the start of the file.
    std::size_t readableCount = 0;
    for (std::size_t i = 0; i < 150; ++i) {
        std::string damagedFile = shortenedFile;
        // The first 100 rounds hit bytes 0, 4, 8 and so on up to 396, the others are spread over
        // the file. The mask is never 0, so the byte does change: for i = 3 it is 0x08 | 0x80 =
        // 0x88.
        damagedFile[i < 100 ? i * 4 : i * 7919 % shortenedFile.size()] ^=
            static_cast<char>(1 << i % 8 | 0x80);
        SafeFile::Write(folder / "damaged.webm", damagedFile);
        try {
            std::shared_ptr<VideoClip> damagedClip = VideoClip::Read(folder / "damaged.webm");
            // A damaged header must not make a clip of less than a second seem endlessly long.
            EXPECT_LT(damagedClip->Seconds(), 60) << i;
            // The number doesn't matter here. Decoding damaged data may fail with a `DataError`,
            // but another exception would fail the test.
            CountPictures(damagedClip, 6);
            ++readableCount;
        } catch (const DataError&) {
        }
    }
    // Rejecting every damaged file would pass the loop, so more than a third of them must remain
    // readable.
    EXPECT_GT(readableCount, 50u);
    for (const char* content : {"", "no film at all"}) {
        SafeFile::Write(folder / "none.webm", content);
        EXPECT_THROW(VideoClip::Read(folder / "none.webm"), DataError);
    }
}

TEST(VideoPictureTest, IsShownInTheColorsOfItsVideo) {
    Window screen(Window::Kind::Offscreen, {.Size = {32, 32}});
    RenderQueue queue;
    // Black is 16 and white 235 in the Y channel. Red appears twice, with different values for
    // BT.601 and BT.709, so using the wrong matrix would show.
    struct {
        std::uint8_t Y, U, V;
        vpx_color_space ColorSpace;
        int Red, Green, Blue;
    } cases[] = {{16, 128, 128, VPX_CS_BT_601, 0, 0, 0},   {235, 128, 128, VPX_CS_BT_601, 255, 255, 255},
                 {81, 90, 240, VPX_CS_BT_601, 255, 0, 0},  {63, 102, 240, VPX_CS_BT_709, 255, 0, 0},
                 {41, 240, 110, VPX_CS_BT_601, 0, 0, 255}, {145, 54, 34, VPX_CS_BT_601, 0, 255, 0}};
    for (const auto& each : cases) {
        // With an odd size, the colour channels cover one more column and row than the picture has.
        vpx_image* image = vpx_img_alloc(nullptr, VPX_IMG_FMT_I420, 7, 5, 16);
        image->cs = each.ColorSpace;
        // A stride can be longer than a row, so it gives the size of a plane. For 5 rows of Y, U
        // and V have 3 each.
        std::memset(image->planes[VPX_PLANE_Y], each.Y, static_cast<std::size_t>(image->stride[0]) * 5);
        std::memset(image->planes[VPX_PLANE_U], each.U, static_cast<std::size_t>(image->stride[1]) * 3);
        std::memset(image->planes[VPX_PLANE_V], each.V, static_cast<std::size_t>(image->stride[2]) * 3);
        VideoPicture picture;
        ASSERT_TRUE(picture.TryCopyFrom(*image));
        // The picture must have its own copy of the pixels, because the image is freed before they
        // are used.
        vpx_img_free(image);

        std::shared_ptr<Texture> texture = Texture::CreateSingleChannel(picture.Width, picture.Height);
        texture->Update(0, 0, picture.Width, picture.Height, picture.Bytes.data());
        std::shared_ptr<Material> material = picture.MakeMaterial();
        DrawOptions options;
        // The options hold plain pointers, so the texture and the material must live until the
        // queue has drawn.
        options.Texture = texture.get();
        options.Material = material.get();
        const float uvRight = 7.0f / 8, uvBottom = 5.0f / 8;
        // The first row of the picture belongs at the top, so v is 0 at y = 1 and grows downwards.
        const std::array<Vertex, 4> corners{Vertex{{-1, -1}, {0, uvBottom}}, Vertex{{-1, 1}, {0, 0}},
                                            Vertex{{1, 1}, {uvRight, 0}},
                                            Vertex{{1, -1}, {uvRight, uvBottom}}};
        queue.Begin({.OrthographicSize = 1, .ScreenSize = {32, 32}});
        queue.AddQuads(options, corners, Matrix(), Color::White());
        screen.Clear(Color::Black());
        queue.Draw();
        const Bitmap screenshot = screen.TakeScreenshot();
        // These points are two opposite corners and the middle, so the quad has to fill the
        // screen.
        for (int position : {0, 16, 31}) {
            const std::uint8_t* pixel = screenshot.At(position, position);
            EXPECT_NEAR(pixel[0], each.Red, 3);
            EXPECT_NEAR(pixel[1], each.Green, 3);
            EXPECT_NEAR(pixel[2], each.Blue, 3);
        }
    }
}

TEST_F(UiVideoTest, StaysInSyncWithItsSoundEvenAfterAHitch) {
    AudioEngine audio(AudioEngine::Kind::Recorded);
    auto& sound = Video.Object().Add<AudioSource>();
    sound.Clip = Content.Load<AudioClip>("sound/Opening");
    // Game and sound advance by the same time, so any distance between them comes from the video.
    auto runFrame = [&](double seconds) {
        Game.Step(seconds);
        audio.Update(static_cast<float>(seconds));
    };
    Show(OpeningPath);
    sound.Play();
    for (int i = 0; i < 60; ++i) runFrame(1 / 60.0);
    // A picture stays for a while, so its start may lie a little before the current time.
    EXPECT_NEAR(Video.PictureStartSeconds(), 1, 0.04);
    EXPECT_NEAR(Video.PictureStartSeconds(), sound.PlaybackSeconds(), 0.04);
    runFrame(0.5);
    for (int i = 0; i < 3; ++i) runFrame(1 / 60.0);
    // The hitch counts in full: 1 + 0.5 + 3 / 60 = 1.55 seconds.
    EXPECT_NEAR(Video.PictureStartSeconds(), 1.55, 0.04);
    EXPECT_NEAR(Video.PictureStartSeconds(), sound.PlaybackSeconds(), 0.04);
    EXPECT_FALSE(Video.HasEndedEarly());
}

// Sounds pause while the game is in the background. The video must pause, too, to stay in sync with them.
TEST_F(UiVideoTest, PausesWithTheSounds) {
    AudioEngine audio(AudioEngine::Kind::None);
    Show(OpeningPath);
    // The engine isn't handed to the video, yet its pause must hold the video at exactly 0.
    audio.SetPaused(true);
    for (int i = 0; i < 60; ++i) Game.Step(1 / 60.0);
    EXPECT_EQ(Video.PlaybackSeconds(), 0);
}

TEST_F(UiVideoTest, EndsEarlyIfItsFileIsCut) {
    std::string wholeFile = SafeFile::Read(OpeningPath).value();
    SafeFile::Write(Folder / "cut.webm", wholeFile.substr(0, wholeFile.size() / 20));
    Show(Folder / "cut.webm");
    // The cut must not show at the start, but only when playback reaches it. The loop below allows
    // 10 seconds for that.
    EXPECT_FALSE(Video.HasEndedEarly());
    for (int i = 0; i < 300 && !Video.HasEndedEarly(); ++i) Game.Step(1 / 30.0);
    EXPECT_TRUE(Video.HasEndedEarly());
}
