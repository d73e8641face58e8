// Films a template that is animated by a timeline: see tools/films/README.md.

#include "engine/animation/TimelineDirector.h"
#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "tools/WebmWriter.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <stdexcept>

#include <vpx/vp8cx.h>
#include <vpx/vpx_encoder.h>

using namespace Engine;

namespace {

// In pixels. Most screens show the middle 1280 by 720; the rest is for wider phones and for tablets.
constexpr int Width = 1680;
// Width and height must be even, as `Fill` works on blocks of two by two pixels.
constexpr int Height = 960;
constexpr int PicturesPerSecond = 30;

// Encodes pictures as VP9 video.
class Encoder {
public:
    // The order matters here: the defaults overwrite the whole struct, so they come before our own
    // settings. `vpx_codec_control` needs a codec that is already initialised, so those calls come
    // last.
    Encoder() {
        vpx_codec_enc_config_default(vpx_codec_vp9_cx(), &_settings, 0);
        _settings.g_w = Width;
        _settings.g_h = Height;
        // With this unit of time, a timestamp is simply the number of the picture.
        _settings.g_timebase = {1, PicturesPerSecond};
        _settings.g_threads = 4;
        // The codec may hold back up to 25 pictures to look ahead. So `Encode` can return nothing
        // for a while, and `Finish` is needed at the end.
        _settings.g_lag_in_frames = 25;
        // Aims at a constant quality instead of a data rate. The level is set below with
        // `VP8E_SET_CQ_LEVEL`, where lower numbers mean better quality and larger files.
        _settings.rc_end_usage = VPX_Q;
        // One key frame is enough, as films are always played from the start.
        _settings.kf_max_dist = 9999;
        Check(vpx_codec_enc_init(&_codec, vpx_codec_vp9_cx(), &_settings, 0));
        constexpr unsigned Quality = 30;
        Check(vpx_codec_control(&_codec, VP8E_SET_CQ_LEVEL, Quality));
        Check(vpx_codec_control(&_codec, VP8E_SET_CPUUSED, 2));
        // Tells players how to turn the samples back into colours. It must agree with the factors
        // in `Fill`.
        Check(vpx_codec_control(&_codec, VP9E_SET_COLOR_SPACE, VPX_CS_BT_709));
        if (!vpx_img_alloc(&_image, VPX_IMG_FMT_I420, Width, Height, 1)) throw std::bad_alloc();
    }
    ~Encoder() {
        vpx_img_free(&_image);
        vpx_codec_destroy(&_codec);
    }

    // Pictures must be added in the order of the film, since their timestamps are just counted up.
    // What reaches `film` during this call may be earlier pictures, or none.
    void Add(const Bitmap& picture, WebmWriter& film) {
        Fill(picture);
        Encode(&_image, film);
    }
    // Call this after the last `Add` and before the film is saved. One call with null may not
    // empty the codec, so it is repeated until nothing more comes out.
    void Finish(WebmWriter& film) {
        while (Encode(nullptr, film)) {
        }
    }

private:
    void Check(vpx_codec_err_t error) {
        if (error != VPX_CODEC_OK) throw std::runtime_error(vpx_codec_err_to_string(error));
    }
    // Gives the codec the next picture, or null at the end. Adds the pictures that the codec has finished to
    // the film. Returns false if there were none.
    bool Encode(const vpx_image_t* image, WebmWriter& film) {
        Check(vpx_codec_encode(&_codec, image, _nextTimestamp++, 1, 0, VPX_DL_GOOD_QUALITY));
        bool hasPackets = false;
        vpx_codec_iter_t iterator = nullptr;
        while (const vpx_codec_cx_pkt_t* packet = vpx_codec_get_cx_data(&_codec, &iterator)) {
            // Packets of other kinds hold no picture, so they don't count for the return value
            // either.
            if (packet->kind != VPX_CODEC_CX_FRAME_PKT) continue;
            hasPackets = true;
            // The bytes belong to the codec and are valid only until its next call to encode.
            film.Add({static_cast<const std::uint8_t*>(packet->data.frame.buf), packet->data.frame.sz},
                     packet->data.frame.flags & VPX_FRAME_IS_KEY);
        }
        return hasPackets;
    }
    // Converts the picture to I420: a brightness for each pixel, and two colour values for each block of four
    // pixels.
    void Fill(const Bitmap& picture) {
        for (int y = 0; y < Height; y += 2) {
            for (int x = 0; x < Width; x += 2) {
                float red = 0, green = 0, blue = 0;
                for (int i = 0; i < 4; ++i) {
                    // `i` goes through the block row by row: (0, 0), (1, 0), (0, 1), (1, 1).
                    const std::uint8_t* rgba = picture.At(x + i % 2, y + i / 2);
                    red += rgba[0], green += rgba[1], blue += rgba[2];
                    // Brightness goes from 16 to 235 in video. Black gives 16, and white gives 16
                    // + 0.8588 * 255 = 235.
                    SetSample(VPX_PLANE_Y, x + i % 2, y + i / 2,
                              16 + 0.1826f * rgba[0] + 0.6142f * rgba[1] + 0.0620f * rgba[2]);
                }
                red /= 4, green /= 4, blue /= 4;
                // The three factors add up to 0 in both lines, so any grey gives exactly the
                // neutral 128. Pure blue gives 128 + 0.4392 * 255 = 240 here, the highest value.
                SetSample(VPX_PLANE_U, x / 2, y / 2, 128 - 0.1006f * red - 0.3386f * green + 0.4392f * blue);
                SetSample(VPX_PLANE_V, x / 2, y / 2, 128 + 0.4392f * red - 0.3989f * green - 0.0403f * blue);
            }
        }
    }
    // Adding 0.5 rounds to the nearest number, as the cast cuts off the fraction. The formulas in
    // `Fill` stay between 16 and 240, so nothing has to be clamped. A row in memory can be longer
    // than the picture, hence the stride.
    void SetSample(int plane, int x, int y, float value) {
        _image.planes[plane][y * _image.stride[plane] + x] = static_cast<std::uint8_t>(value + 0.5f);
    }

    vpx_codec_enc_cfg_t _settings{};
    vpx_codec_ctx_t _codec{};
    vpx_image_t _image{};
    vpx_codec_pts_t _nextTimestamp = 0;
};

struct Options {
    std::string Template;
    std::string FilmPath;
    // The folder for single pictures; empty for none.
    std::string PictureFolder;
    double PictureIntervalSeconds = 0.1;
    double FirstPictureSeconds = 0;
    // When the film and the single pictures end.
    double EndSeconds = HUGE_VAL;
};

// Plays the timeline in steps of 1/30 second, no matter how long drawing and encoding take. A
// picture can go into the film, into a file of its own, or both.
void Shoot(const Options& options, const std::string& program) {
    std::string assetsFolder = Assets::FindFolder(program);
    Assets assets(assetsFolder, assetsFolder + "/../tools/films");
    Window window(Window::Kind::Offscreen, {.Size = {Width, Height}});
    AudioEngine audio(AudioEngine::Kind::None);
    Loop loop(RunStart{});
    ArtRenderer::Current()->SetRendersAtOnce(true);

    SceneObject& scene = loop.GetWorld().Scene();
    auto& camera = scene.AddChild("Camera").Add<Camera>();
    constexpr float PixelsPerUnit = 100;
    // 960 / 2 / 100 = 4.8 units, which is half the picture's height. One unit is thus 100 pixels.
    camera.OrthographicSize = Height / 2 / PixelsPerUnit;
    Container container;
    auto& director =
        assets.Load<Template>(options.Template)->Instantiate(scene, container).Need<TimelineDirector>();
    director.Camera = camera;
    director.Play();

    std::optional<Encoder> encoder;
    if (!options.FilmPath.empty()) encoder.emplace();
    WebmWriter film(Width, Height, PicturesPerSecond);
    double nextPictureSeconds = options.FirstPictureSeconds;
    // `EndSeconds` is infinite unless `--to` is given, so the timeline's own length decides. 2.5
    // seconds give 75 pictures, the last one at 74 / 30 = 2.47 seconds.
    int count = static_cast<int>(std::min(director.Duration(), options.EndSeconds) * PicturesPerSecond);
    for (int i = 0; i < count; ++i) {
        double seconds = static_cast<double>(i) / PicturesPerSecond;
        // The small margin makes up for rounding. Adding 0.1 three times gives slightly more than
        // 0.3, so the picture at 9 / 30 = 0.3 seconds would otherwise be passed over for the next
        // one.
        bool savesPicture = !options.PictureFolder.empty() && seconds >= nextPictureSeconds - 0.001;
        // Frames that nobody needs are still stepped, so that the timeline moves on, but they
        // aren't drawn.
        loop.SetDrawsFrames(encoder || savesPicture);
        window.Clear(Color::Black());
        // The first step takes no time, so picture 0 shows the very start and picture `i` shows
        // the moment `seconds`.
        loop.Step(i ? 1.0 / PicturesPerSecond : 0);
        if (!loop.DrawsFrames()) continue;
        Bitmap picture = window.TakeScreenshot();
        window.Present();
        if (encoder) encoder->Add(picture, film);
        if (savesPicture) {
            // Counts on from the planned time, not from `seconds`, so that delays don't add up. At
            // most one file is saved per frame, so an interval below 1/30 second can't give more
            // than 30 a second.
            nextPictureSeconds += options.PictureIntervalSeconds;
            char name[32];
            // The leading zero keeps the files sorted by time below 100 seconds: 0.1 becomes
            // `/00.10.png`. Pictures are 0.033 seconds apart, so two decimals are enough to tell
            // them apart.
            std::snprintf(name, sizeof name, "/%05.2f.png", seconds);
            picture.SavePng(options.PictureFolder + name);
        }
    }
    if (!encoder) return;
    // Without this, the pictures that the codec still holds back would be missing from the end of
    // the film.
    encoder->Finish(film);
    film.Save(options.FilmPath);
}

}  // namespace

// Returns 0 on success, 1 if filming failed and 2 if no template was given.
int main(int count, char** arguments) {
    Options options;
    // Options and plain arguments may be mixed. The first plain argument is the template and the
    // next is the film. `++i` skips an option's value, so that it isn't taken for one of them.
    for (int i = 1; i < count; ++i) {
        std::string argument = arguments[i];
        bool hasValue = i + 1 < count;
        if (argument == "--pictures" && hasValue)
            options.PictureFolder = arguments[++i];
        else if (argument == "--every" && hasValue)
            options.PictureIntervalSeconds = std::atof(arguments[++i]);
        else if (argument == "--from" && hasValue)
            options.FirstPictureSeconds = std::atof(arguments[++i]);
        else if (argument == "--to" && hasValue)
            options.EndSeconds = std::atof(arguments[++i]);
        else if (options.Template.empty())
            options.Template = argument;
        else
            options.FilmPath = argument;
    }
    if (options.Template.empty()) {
        std::fputs(
            "usage: film TEMPLATE [FILE.webm] [--pictures DIR [--every SECONDS] [--from SECONDS]] [--to "
            "SECONDS]\n",
            stderr);
        return 2;
    }
    try {
        if (!options.PictureFolder.empty()) std::filesystem::create_directories(options.PictureFolder);
        Shoot(options, arguments[0]);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
