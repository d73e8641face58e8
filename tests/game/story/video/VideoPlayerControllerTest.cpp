/*
 * Plays a film in a simulated game and checks its end, its subtitles, the screen lock and the
 * analytics. The fixture builds a small window from a template and connects it to a simulated
 * phone and a network that keeps the events. `Play` loads the film and steps the game while it
 * notes when the subtitle appears and disappears. The tests then compare these notes, the player's
 * status and the recorded events for a film that ends, one that is left and one that can't be
 * loaded.
 */
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "game/services/analytics/AnalyticsManager.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/video/VideoPlayerController.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Keeps the events in the order in which they arrive and ignores everything else, so
// `ReportedFilms` can list them later.
struct RecordingNetwork : Corvane::Analytics::Adapters::INetwork {
    void Init() override {}
    void ProcessEvent(const Corvane::Analytics::Event& event) override { Events.push_back(event); }
    void Set(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
    void SetOnce(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
    std::vector<Corvane::Analytics::Event> Events;
};

struct VideoPlayerControllerTest : testing::Test {
    VideoPlayerControllerTest() {
        Services.Bind<Device>().To(Phone);
        Services.Bind<Corvane::Analytics::Adapters::INetwork>().To(Network);
        // No test asks for the analytics manager, so it is created by `Start`, which has to come
        // after the bindings.
        Services.Bind<Corvane::Analytics::AnalyticsManager>().AtStart();
        Services.Start();
        // The player finds its parts by object name. "." is the window itself, so sound and music
        // have separate audio sources: one on the window, one on the picture.
        Template windowTemplate(
            Json::Parse(R"({"Name": "Film", "Components": [{"Type": "VideoPlayerController",
            "VideoPlayer": "Picture", "AudioSource": ".", "MusicSource": "Picture", "SubtitleText": "Line",
            "SubtitleContainer": "Line"}, {"Type": "AudioSource"}], "Children": [
            {"Name": "Picture", "Components": [{"Type": "UiVideo"}, {"Type": "AudioSource"}]},
            {"Name": "Line", "Components": [{"Type": "UiLabel"}, {"Type": "FontLocalization"}]}]})"));
        Player = &windowTemplate.Instantiate(Game.GetWorld().Scene(), Services).Need<VideoPlayerController>();
        Track->Subtitles = {{"video.opening.1", 1, 1}, {"video.opening.2", 1.5f, 1}};
        Film->ResourceId = "ring";
        Film->VideoRef.Address = "video/TheRing";
        Film->AudioTracks.push_back({.AudioItem = Track});
    }
    // Plays the film to its end, but for at most `seconds`. Adds to `SubtitleChanges` whether a subtitle is
    // shown: once at the start, then at every change.
    void Play(double seconds) {
        Player->LoadAndPlay(Film);
        // A step is 0.1 seconds, so `Play(2)` takes at most 20 steps. The comparison relies on the
        // order of the enum: the statuses of an ended film come after `Playing`.
        for (int i = 0; i < seconds * 10 && Player->Status().Value() <= VideoStatusEnum::Playing; ++i) {
            Game.Step(0.1);
            bool isShown = Player->Object().Find("Line")->IsActive();
            // `back` must not be called on an empty vector, so that is checked first. The list
            // isn't cleared between calls, so a second `Play` continues it.
            if (SubtitleChanges.empty() || SubtitleChanges.back() != isShown)
                SubtitleChanges.push_back(isShown);
        }
    }
    // Returns the analytics events for ended films, one per line: "ring, skipped 0".
    std::string ReportedFilms() const {
        std::string all;
        for (const Corvane::Analytics::Event& event : Network.Events) {
            // `to_string` turns the bool into an int, so a skipped film reads 1 and a finished one
            // 0.
            all += event.Get<std::string>("video_id") + ", skipped " +
                   std::to_string(event.Get<bool>("skipped")) + "\n";
        }
        return all;
    }

    Assets Content{"assets"};
    Corvane::SDK::Localization::TranslationManager Texts;
    SimulatedDevice Phone{""};
    RecordingNetwork Network;
    Loop Game{Workers::Mode::Repeatable};
    // Declared after the phone and the network that it is bound to, so it is destroyed before
    // them.
    Container Services;
    // Belongs to the scene, so it must not be used once its object is destroyed.
    VideoPlayerController* Player = nullptr;
    std::shared_ptr<AudioItem> Track = std::make_shared<AudioItem>();
    std::shared_ptr<VideoItem> Film = std::make_shared<VideoItem>();
    std::vector<bool> SubtitleChanges;
};

}  // namespace

TEST_F(VideoPlayerControllerTest, PlaysToTheEndWithSubtitles) {
    Play(2);
    EXPECT_TRUE(Phone.IsScreenKeptOn);
    // Loading again replaces the film that is still playing, which counts as a skip. The 60
    // seconds are just a limit, as the loop stops when the film ends.
    Play(60);
    EXPECT_EQ(Player->Status().Value(), VideoStatusEnum::Completed);
    EXPECT_FALSE(Phone.IsScreenKeptOn);
    // In both calls of `Play`, the second subtitle replaces the first without a gap.
    EXPECT_EQ(SubtitleChanges, (std::vector{false, true, false, true, false}));
    EXPECT_EQ(ReportedFilms(), "ring, skipped 1\nring, skipped 0\n");
}

TEST_F(VideoPlayerControllerTest, LeavingMidwayIsReportedAsASkip) {
    Play(1);
    // No frame runs after this, so the destruction itself has to report the skip and release the
    // screen.
    Player->Object().DestroyNow();
    EXPECT_FALSE(Phone.IsScreenKeptOn);
    EXPECT_EQ(ReportedFilms(), "ring, skipped 1\n");
}

TEST_F(VideoPlayerControllerTest, VideosWithoutPictureOrSoundAreSkipped) {
    // Breaks the picture, the sound and the music in turn. Any one of them is enough to stop the
    // film.
    for (std::string* address :
         {&Film->VideoRef.Address, &Track->ClipRef.Address, &Track->MusicRef.Address}) {
        // The old address is put back at the end of each pass, so that just one is broken at a
        // time.
        std::string originalAddress = std::exchange(*address, "sound/NoSuchThing");
        testing::internal::CaptureStderr();
        Play(1);
        EXPECT_NE(testing::internal::GetCapturedStderr().find("for 'ring'"), std::string::npos);
        EXPECT_EQ(Player->Status().Value(), VideoStatusEnum::Stopped);
        *address = originalAddress;
    }
    // A film that never started sends no event, not even as a skip.
    EXPECT_EQ(ReportedFilms(), "");
}
