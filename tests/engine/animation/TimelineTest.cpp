/*
 * Checks timelines on two levels: through a TimelineDirector that is stepped by a loop and
 * activates objects, calls methods and blends animations, and directly through the weights that a
 * track gives its clips. Game time moves in fractions that binary numbers hold exactly, so the
 * times don't drift.
 */
#include "engine/animation/TimelineDirector.h"
#include "engine/animation/TimelineTracks.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct Gong : ComponentOf<Gong> {
    // Makes Beat known by name, so that the timeline below can call it as "Gong.Beat".
    static void Describe(Description<Gong>& fields) { fields.Method<&Gong::Beat>("Beat"); }
    void Beat() { ++Beats; }
    int Beats = 0;
};
REGISTER_COMPONENT(Gong);

}  // namespace

TEST(TimelineTest, TracksActAtTheirTimes) {
    Loop game(Workers::Mode::Repeatable);
    SceneObject& stage = game.GetWorld().Scene().AddChild("Stage");
    SceneObject& lamp = stage.AddChild("Lamp");
    auto& gong = lamp.Add<Gong>();
    auto& director = stage.Add<TimelineDirector>();
    // The lamp is on until 1.25 s and again from 1.75 s. The track for Nobody finds no object and
    // must not keep the others from working. The lamp's last clip reaches past the timeline's two
    // seconds.
    director.SetTimeline(
        std::make_shared<Timeline>(FromJson<Timeline>(Json::Parse(R"({"Length": 2, "Tracks": [
        {"type": "Activation", "Object": "Nobody", "Clips": [{"Start": 0, "Length": 1}]},
        {"type": "Activation", "Object": "Lamp", "Clips": [{"Start": 0, "Length": 1.25}, {"Start": 1.75, "Length": 1}]},
        {"type": "Call", "Object": "Lamp", "Clips": [{"Start": 0, "Call": "Gong.Beat"}, {"Start": 1, "Call": "Gong.Beat"}]}
    ]})"))));
    auto run = [&](double seconds) {
        for (; seconds > 0; seconds -= 0.125) game.Step(0.125);
    };
    run(0.5);
    EXPECT_EQ(gong.Beats, 0) << "the timeline hasn't started";
    director.Play();
    run(0.5);
    EXPECT_EQ(gong.Beats, 1);
    EXPECT_TRUE(lamp.IsActive());
    director.Speed = 0;
    run(2);
    EXPECT_EQ(gong.Beats, 1) << "the timeline is paused";
    director.Speed = 1;
    // Goes from 0.5 to 1.625 s, past the second beat and into the gap between the lamp's clips.
    run(1.125);
    EXPECT_EQ(gong.Beats, 2);
    EXPECT_FALSE(lamp.IsActive());
    run(2);
    EXPECT_TRUE(lamp.IsActive());
    EXPECT_FALSE(director.IsPlaying());
}

TEST(TimelineTest, OverlappingAnimationsBlend) {
    Loop game(Workers::Mode::Repeatable);
    SceneObject& stage = game.GetWorld().Scene().AddChild("Stage");
    auto makeClip = [](double start, const char* json) {
        AnimationTimelineClip clip;
        clip.Start = start;
        clip.Length = 2;
        clip.Clip = std::make_shared<Clip>(FromJson<Clip>(Json::Parse(json)));
        return clip;
    };
    auto track = std::make_unique<AnimationTrack>();
    track->Clips = {makeClip(0, R"({"Length": 2, "Tracks": {"": {"Position.X": [[0, 0]]}}})"),
                    makeClip(1, R"({"Length": 2, "Tracks": {"": {"Position.X": [[0, 8]]}}})")};
    auto timeline = std::make_shared<Timeline>();
    timeline->Length = 3;
    timeline->Tracks.push_back(std::move(track));
    auto& director = stage.Add<TimelineDirector>();
    director.SetTimeline(timeline);
    director.Play();
    // The clips overlap from 1 to 2 s, so X rises by 8 units in that second, and a frame of 1/64 s
    // can overshoot by 0.125. The last case ends only if Time still reads 3 when the timeline is
    // over.
    for (auto [time, x] : {std::pair(0.875, 0.0f), {1.5, 4.0f}, {2.0, 8.0f}, {3.0, 8.0f}}) {
        while (director.Time() < time) game.Step(1 / 64.0);
        EXPECT_NEAR(stage.Position().X, x, 0.3) << time;
    }
}

TEST(TimelineTest, OverlappingClipsShareTheWeight) {
    Timeline timeline = FromJson<Timeline>(Json::Parse(R"({"Length": 3, "Tracks": [
        {"type": "Activation", "Clips": [{"Start": 0, "Length": 2}, {"Start": 1, "Length": 2}]}]})"));
    // The overlap lasts from 1 to 2 s, so at 1.25 s the later clip has a quarter of the weight and
    // the earlier one the rest.
    auto weights = [&](double time) {
        std::vector<TimelineClipState> states;
        timeline.Tracks[0]->FillClipStates(time, states);
        return std::pair(states[0].Weight, states[1].Weight);
    };
    EXPECT_EQ(weights(0.5), std::pair(1.0f, 0.0f));
    EXPECT_EQ(weights(1.25), std::pair(0.75f, 0.25f));
    EXPECT_EQ(weights(2.5), std::pair(0.0f, 1.0f));
}
