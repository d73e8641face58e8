#include "engine/animation/TimelineDirector.h"
#include "engine/animation/TimelineTracks.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/app/App.h"
#include "game/story/cutscenes/CutscenePlayer.h"
#include "game/story/cutscenes/timeline/ClickDetector.h"
#include "game/story/cutscenes/timeline/RewindTrack.h"
#include "game/story/cutscenes/timeline/TimeLoopTrack.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// A timeline of ten seconds, with a single track.
struct StoryTracksTest : testing::Test {
    template <class Track, class Clip>
    void Begin(std::vector<Clip> clips) {
        auto track = std::make_unique<Track>();
        track->Clips = std::move(clips);
        auto timeline = std::make_shared<Timeline>();
        timeline->Length = 10;
        timeline->Tracks.push_back(std::move(track));
        Director.SetTimeline(timeline);
        Director.Play();
    }
    double Run(double seconds) {
        for (; seconds > 0.001; seconds -= 0.1) Game.GetLoop().Step(0.1);
        return Director.Time();
    }

    App Game{Workers::Mode::Repeatable};
    SceneObject& Root = Game.GetLoop().GetWorld().Scene().AddChild("Root");
    ClickDetector& Detector = Root.Add<ClickDetector>();
    TimelineDirector& Director = Root.Add<TimelineDirector>();
};

}  // namespace

TEST_F(StoryTracksTest, TimelineNeverLeavesALoop) {
    Begin<TimeLoopTrack, TimelineClip>({{.Start = 2, .Length = 1}, {.Start = 9, .Length = 1}});
    // Frames last 0.1 seconds. The first one only shows the start, so the timeline is one frame behind. The
    // loop lasts a second, so after another second the timeline is at the same point again.
    EXPECT_NEAR(Run(2.5), 2.4, 0.11);
    EXPECT_NEAR(Run(1), 2.4, 0.21);
    Director.SetTime(9.5);
    EXPECT_LT(Run(0.1), 3);
}

TEST_F(StoryTracksTest, TapJumpsToTheEndOfTheCurrentClip) {
    RewindClip first, second;
    first.Length = 3;
    second.Start = 3, second.Length = 4, second.MinDelay = 1;
    Begin<RewindTrack, RewindClip>({first, second});
    Run(0.5);
    Detector.OnClick.Next();
    EXPECT_EQ(Director.Time(), 3);
    Run(0.2);
    Detector.OnClick.Next();
    EXPECT_EQ(Director.Time(), 7);
    // A second tap is ignored until the clip's `MinDelay` has passed.
    Director.SetTime(4);
    Run(0.2);
    Detector.OnClick.Next();
    EXPECT_LT(Director.Time(), 5);
    Director.SetTime(8);
    Run(1);
    Detector.OnClick.Next();
    EXPECT_GT(Director.Time(), 8) << "jumped back to the end of a clip that was over";
}

// The cutscene `HomeAtLast` has many pictures. To save memory, it destroys the hall in which it begins, and
// so releases the hall's pictures, before it shows the rest.
TEST_F(StoryTracksTest, DestroyedObjectsReleaseTheirPictures) {
    Assets content("assets");
    Root.Add<CutscenePlayer>();
    auto& ring = Root.AddChild("Hall").Add<SpriteRenderer>();
    ring.Sprite = content.Load<Sprite>("art/story/HomeRing");
    std::weak_ptr<Sprite> picture = ring.Sprite;
    CallTimelineClip destroyHall;
    destroyHall.Start = 1, destroyHall.Call = "CutscenePlayer.DestroyPart", destroyHall.Argument = "Hall";
    Begin<CallTrack, CallTimelineClip>({destroyHall});
    Run(0.5);
    EXPECT_FALSE(picture.expired());
    Run(1);
    EXPECT_TRUE(picture.expired());
}
