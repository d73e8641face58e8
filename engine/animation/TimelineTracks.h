#pragma once

#include "engine/animation/Clip.h"
#include "engine/animation/Timeline.h"
#include "engine/base/Vector2.h"

namespace Engine {

// "Animation": plays clips on an object and its descendants. Where clips overlap, they blend. After a clip,
// its last frame stays.
struct AnimationTimelineClip : TimelineClip {
    static void Describe(Description<AnimationTimelineClip>& fields);
    std::shared_ptr<const Engine::Clip> Clip;
};
class AnimationTrack : public TimelineTrackOf<AnimationTimelineClip> {
public:
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

// "Figure": has a `Figure` play one of its own clips, which keeps playing while the timeline is paused.
struct FigureTimelineClip : TimelineClip {
    static void Describe(Description<FigureTimelineClip>& fields);
    std::string Clip;
    bool Loops = false;
};
class FigureTrack : public TimelineTrackOf<FigureTimelineClip> {
public:
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

// "Activation": the object is active only while a clip plays.
class ActivationTrack : public TimelineTrackOf<TimelineClip> {
public:
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

// "Camera": the director's camera looks at a point relative to the object, gliding where clips overlap.
struct CameraTimelineClip : TimelineClip {
    static void Describe(Description<CameraTimelineClip>& fields);
    Vector2 Offset;
    // Half the height of the view, in cells. Screens narrower than 16:9 keep a 16:9 view's width instead.
    float Size = 3.6f;
};
class CameraTrack : public TimelineTrackOf<CameraTimelineClip> {
public:
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

// "Call": calls a component's method, such as "CutscenePlayer.CompleteCutscene", when a clip starts.
struct CallTimelineClip : TimelineClip {
    static void Describe(Description<CallTimelineClip>& fields);
    std::string Call;
    Json Argument;
};
class CallTrack : public TimelineTrackOf<CallTimelineClip> {
public:
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Engine
