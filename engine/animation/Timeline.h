#pragma once

#include "engine/data/AssetField.h"
#include "engine/data/TypeRegistry.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class SceneObject;
class TimelineDirector;

// Base of all clips on timelines: when a clip starts and how long it lasts, in seconds. Whether overlapping
// clips blend depends on the track.
struct TimelineClip {
    static void Describe(Description<TimelineClip>& fields);

    double End() const { return Start + Length; }
    bool Contains(double time) const { return time >= Start && time < End(); }
    bool operator==(const TimelineClip&) const = default;

    double Start = 0;
    double Length = 0;
};

// The state of a clip at a given moment.
struct TimelineClipState {
    bool IsPlaying = false;
    // Seconds since its start.
    double LocalTime = 0;
    // How much the clip counts: 0 while it isn't playing, 1 while it plays alone. Two clips that overlap
    // share the 1.
    float Weight = 0;

    static constexpr int None = -1;
    // Returns the index of the first clip that is playing, or `None`.
    static int FirstPlayingIndex(const std::vector<TimelineClipState>& states);
};

// Applies a track to its object, once per frame. A mixer never outlives its director.
class TimelineMixer {
public:
    virtual ~TimelineMixer() = default;
    // `states` has one entry for each of the track's clips, in order.
    virtual void ProcessFrame(const std::vector<TimelineClipState>& states) = 0;
};

// One row of a timeline, such as the camera's moves or one object's animations. Each kind of track is a class
// derived from `TimelineTrackOf`. It creates its own kind of mixer, and is registered with
// `REGISTER_TYPE(TimelineTrack, ...)`, as in `TimelineTracks.cpp`.
class TimelineTrack {
public:
    static void Describe(Description<TimelineTrack>& fields);
    virtual ~TimelineTrack() = default;

    // Path of the object it acts on, from the director's object; empty for that object itself.
    std::string Object;

    virtual std::size_t ClipCount() const = 0;
    virtual const TimelineClip& Clip(std::size_t index) const = 0;
    // Returns whether the track may change the timeline's own time. Such tracks are processed first, so that
    // the others see the new time.
    virtual bool MovesTime() const { return false; }
    // The track outlives its mixer. Mixers keep a reference to `object`, so nothing may destroy it while the
    // timeline plays.
    virtual std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                                       SceneObject& object) const = 0;

    // Fills `states` with the state of each clip at this time.
    void FillClipStates(double time, std::vector<TimelineClipState>& states) const;
};

// A track whose clips are all of one type.
template <class ClipType>
class TimelineTrackOf : public TimelineTrack {
public:
    static void Describe(Description<TimelineTrackOf>& fields) {
        fields.template Include<TimelineTrack>().Require("Clips", &TimelineTrackOf::Clips);
    }

    // Must be in order of their starts.
    std::vector<ClipType> Clips;

    std::size_t ClipCount() const override { return Clips.size(); }
    const TimelineClip& Clip(std::size_t index) const override { return Clips[index]; }
};

// The script of a cutscene: what happens at which time. Played by a `TimelineDirector`. In JSON:
//
//     {"Length": 17, "Tracks": [
//         {"type": "Figure", "Object": "Pelko",
//          "Clips": [{"Start": 1, "Length": 1.4, "Clip": "Trot", "Loops": true}]},
//         {"type": "Call", "Clips": [{"Start": 17, "Call": "CutscenePlayer.CompleteCutscene"}]}
//     ]}
class Timeline {
public:
    static void Describe(Description<Timeline>& fields);

    double Length = 0;
    std::vector<std::unique_ptr<TimelineTrack>> Tracks;
};

}  // namespace Engine
