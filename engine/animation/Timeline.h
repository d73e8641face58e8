#pragma once

#include "engine/data/AssetField.h"
#include "engine/data/TypeRegistry.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class SceneObject;
class TimelineDirector;

// A stretch of a timeline, in seconds. Two of a track that overlap blend into each other.
struct TimelineClip {
    static void Describe(Description<TimelineClip>& fields);

    double End() const { return Start + Length; }
    bool Has(double time) const { return time >= Start && time < End(); }
    bool operator==(const TimelineClip&) const = default;

    double Start = 0;
    double Length = 0;
};

// What a clip does at a moment.
struct TimelineInput {
    bool IsPlaying = false;
    // Seconds since its start.
    double LocalTime = 0;
    // Together with those that it blends with it makes 1.
    float Weight = 0;

    static constexpr int None = -1;
    // The number of the first that plays.
    static int FirstPlaying(const std::vector<TimelineInput>& inputs);
};

// Does what a track says, once a frame, as long as its director lives.
class TimelineMixer {
public:
    virtual ~TimelineMixer() = default;
    // An input for each of the track's clips, in their order.
    virtual void ProcessFrame(const std::vector<TimelineInput>& inputs) = 0;
};

// One thing that a timeline does. A new kind is its clip's fields, a `TimelineTrackOf` that makes its mixer,
// and `REGISTER_TYPE(TimelineTrack, ...)`: see `TimelineTracks`.
class TimelineTrack {
public:
    static void Describe(Description<TimelineTrack>& fields);
    virtual ~TimelineTrack() = default;

    // The path of the object that it is about, from the director's; empty for that itself.
    std::string Object;

    virtual std::size_t ClipCount() const = 0;
    virtual const TimelineClip& Clip(std::size_t index) const = 0;
    // Whether it moves the timeline's own time. The others then see where it has gone.
    virtual bool MovesTime() const { return false; }
    // The track lives longer.
    virtual std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                                       SceneObject& object) const = 0;

    void FindInputs(double time, std::vector<TimelineInput>& inputs) const;
};

template <class ClipType>
class TimelineTrackOf : public TimelineTrack {
public:
    static void Describe(Description<TimelineTrackOf>& fields) {
        fields.template Include<TimelineTrack>().Require("Clips", &TimelineTrackOf::Clips);
    }

    // In the order of their starts.
    std::vector<ClipType> Clips;

    std::size_t ClipCount() const override { return Clips.size(); }
    const TimelineClip& Clip(std::size_t index) const override { return Clips[index]; }
};

// What happens when in a scene that tells a story. A `TimelineDirector` plays it. In JSON:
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
