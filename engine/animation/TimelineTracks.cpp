/*
 * Makes each kind of track act on its object. The director has `CreateMixer` called before a
 * track's first frame, then calls `ProcessFrame` on every frame that plays. The mixers for
 * animations and figures remember their current clip, to notice when another takes over. Those for
 * activation and the camera go by the clip states of the frame alone, while the one for calls
 * ignores these and compares the director's time with that of the previous frame.
 */
#include "engine/animation/TimelineTracks.h"

#include "engine/animation/ClipPlayback.h"
#include "engine/animation/Figure.h"
#include "engine/animation/TimelineDirector.h"
#include "engine/base/SmoothStep.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Camera.h"

#include <algorithm>

namespace Engine {

// The string is the "type" that names the track in a timeline's JSON, so existing timelines depend
// on it.
REGISTER_TYPE(TimelineTrack, AnimationTrack, "Animation");
REGISTER_TYPE(TimelineTrack, FigureTrack, "Figure");
REGISTER_TYPE(TimelineTrack, ActivationTrack, "Activation");
REGISTER_TYPE(TimelineTrack, CameraTrack, "Camera");
REGISTER_TYPE(TimelineTrack, CallTrack, "Call");

namespace {

constexpr int None = TimelineClipState::None;

class AnimationMixer : public TimelineMixer {
public:
    // Binds all clips up front, so the set-up is read before this mixer has changed anything.
    // `_bindings` runs parallel to the track's clips. Its pointers stay valid as more clips are
    // bound, because the pose keeps each binding in its own `unique_ptr`.
    AnimationMixer(const AnimationTrack& track, SceneObject& object) : _track(track) {
        _pose.SetRoot(object);
        for (const AnimationTimelineClip& clip : track.Clips) _bindings.push_back(&_pose.Bind(clip.Clip));
    }
    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        int playingClip = None;
        // The last clip that plays wins, so a clip takes over as soon as it starts, even if the
        // one before is still playing.
        for (std::size_t i = 0; i < states.size(); ++i) {
            if (states[i].IsPlaying) playingClip = static_cast<int>(i);
        }
        // In a gap, `None` leaves `_currentClip` alone, so the clip that played last stays
        // current. Before the first clip there is none, and the object isn't touched.
        if (playingClip != None && playingClip != std::exchange(_currentClip, playingClip))
            BlendFromPrevious(_currentClip);
        if (_currentClip == None) return;
        auto current = static_cast<std::size_t>(_currentClip);
        float length = _bindings[current]->Clip->Length;
        _pose.Begin();
        // Once its time on the track is over, a clip is held at the end of its animation until
        // another one starts.
        _pose.Apply(*_bindings[current],
                    states[current].IsPlaying ? static_cast<float>(states[current].LocalTime) : length);
        // Blends and lags advance by the clock's time, whatever the director's `Speed` is.
        _pose.Show(Clocks::Current().Delta());
    }

private:
    // Blends from the previous clip for as long as the two overlap.
    void BlendFromPrevious(int clip) {
        if (clip == 0) return;
        auto next = static_cast<std::size_t>(clip);
        // With clips from 0 to 2 and from 1.5 to 4, the second takes over at 1.5 and blends in for
        // 0.5 s. Without an overlap, no blend is asked for.
        double overlap = _track.Clips[next - 1].End() - _track.Clips[next].Start;
        if (overlap > 0) _pose.BlendOver(static_cast<float>(overlap));
    }

    const AnimationTrack& _track;
    Pose _pose;
    std::vector<const Pose::Binding*> _bindings;
    int _currentClip = None;
};

// Starts a clip on the figure when the playing clip changes, and otherwise leaves the figure to
// itself. In a gap, nothing is stopped, and `_currentClip` stays, so coming back to the same clip
// doesn't start it again.
class FigureMixer : public TimelineMixer {
public:
    FigureMixer(const FigureTrack& track, SceneObject& object)
        : _track(track), _figure(object.Need<Figure>()) {}
    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        // Unlike in `AnimationMixer`, the first clip that plays wins: where two overlap, the later
        // one waits until the earlier has ended.
        int playingClip = TimelineClipState::FirstPlayingIndex(states);
        if (playingClip == None || playingClip == std::exchange(_currentClip, playingClip)) return;
        const FigureTimelineClip& clip = _track.Clips[static_cast<std::size_t>(playingClip)];
        _figure.Play(0, clip.Clip, clip.Loops);
    }

private:
    const FigureTrack& _track;
    Figure& _figure;
    int _currentClip = None;
};

class ActivationMixer : public TimelineMixer {
public:
    explicit ActivationMixer(SceneObject& object) : _object(object) {}
    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        // Set on every frame, so the object is also switched off before the first clip and in
        // gaps. A clip that ends with the timeline is already over on the last frame.
        _object.SetActive(TimelineClipState::FirstPlayingIndex(states) != None);
    }

private:
    SceneObject& _object;
};

// Places the camera at the weighted mean of the playing clips, relative to the track's object. The
// object's position is read on every frame, so the camera follows it if it moves.
class CameraMixer : public TimelineMixer {
public:
    CameraMixer(const CameraTrack& track, TimelineDirector& director, SceneObject& object)
        : _track(track), _director(director), _object(object) {}
    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        if (!_director.Camera) return;
        Vector2 offset;
        float size = 0, totalWeight = 0;
        for (std::size_t i = 0; i < states.size(); ++i) {
            // The camera eases in and out.
            float weight = SmoothStep(states[i].Weight);
            offset += _track.Clips[i].Offset * weight;
            size += _track.Clips[i].Size * weight;
            totalWeight += weight;
        }
        // In a gap, the camera stays as it was; this also avoids dividing by zero below.
        if (totalWeight <= 0) return;
        constexpr float StandardAspect = 16.0f / 9;
        SceneObject& camera = _director.Camera->Object();
        Vector2 screen = _director.Camera->View().ScreenSize;
        // Screens narrower than 16:9 get a larger view, so that the same width stays visible. At
        // 1440 x 1080, this is 16 / 9 * 1080 / 1440, or about 1.33; at 1920 x 1080 and on wider
        // screens, it is 1.
        float widening = screen.X > 0 ? std::max(1.0f, StandardAspect * screen.Y / screen.X) : 1;
        Vector2 center = _object.Position().XY() + offset * (1 / totalWeight);
        // Keeps the camera's own Z, as clips only place it in the plane.
        camera.SetPosition({center.X, center.Y, camera.Position().Z});
        _director.Camera->OrthographicSize = size / totalWeight * widening;
    }

private:
    const CameraTrack& _track;
    TimelineDirector& _director;
    SceneObject& _object;
};

// Makes each call when the time passes its clip's start. The length of a clip has no effect, so it
// may be 0.
class CallMixer : public TimelineMixer {
public:
    CallMixer(const CallTrack& track, TimelineDirector& director, SceneObject& object)
        : _track(track), _director(director), _object(object) {}
    void ProcessFrame(const std::vector<TimelineClipState>&) override {
        double from = std::exchange(_time, _director.Time());
        for (const CallTimelineClip& clip : _track.Clips) {
            // Excludes the previous time and includes the current one, so that a call at 1 is made
            // once as the time goes from 0.98 to 1 and on to 1.02. A jump forwards makes all calls
            // that it passes. A jump back makes none, but they are made again when the time next
            // reaches them.
            if (clip.Start > from && clip.Start <= _time) {
                ClipEvent event;
                event.Call = clip.Call;
                event.Argument = clip.Argument;
                CallEventMethod(event, _object);
            }
        }
    }

private:
    const CallTrack& _track;
    TimelineDirector& _director;
    SceneObject& _object;
    // Below 0, so that calls at 0 are made as well.
    double _time = -1;
};

}  // namespace

// `Include` adds the start and length that all clips share, here as in the other clip types below.
void AnimationTimelineClip::Describe(Description<AnimationTimelineClip>& fields) {
    fields.Include<TimelineClip>().Require("Clip", &AnimationTimelineClip::Clip);
}
// The mixer keeps a reference to this track, so the track must stay where it is while the mixer
// exists.
std::unique_ptr<TimelineMixer> AnimationTrack::CreateMixer(TimelineDirector&, SceneObject& object) const {
    return std::make_unique<AnimationMixer>(*this, object);
}

void FigureTimelineClip::Describe(Description<FigureTimelineClip>& fields) {
    fields.Include<TimelineClip>()
        .Require("Clip", &FigureTimelineClip::Clip)
        .Add("Loops", &FigureTimelineClip::Loops);
}
std::unique_ptr<TimelineMixer> FigureTrack::CreateMixer(TimelineDirector&, SceneObject& object) const {
    return std::make_unique<FigureMixer>(*this, object);
}

// Needs nothing from the track itself, since the clip states already tell when the object is
// active.
std::unique_ptr<TimelineMixer> ActivationTrack::CreateMixer(TimelineDirector&, SceneObject& object) const {
    return std::make_unique<ActivationMixer>(object);
}

void CameraTimelineClip::Describe(Description<CameraTimelineClip>& fields) {
    fields.Include<TimelineClip>()
        .Add("Offset", &CameraTimelineClip::Offset)
        .Add("Size", &CameraTimelineClip::Size);
}
std::unique_ptr<TimelineMixer> CameraTrack::CreateMixer(TimelineDirector& director,
                                                        SceneObject& object) const {
    return std::make_unique<CameraMixer>(*this, director, object);
}

void CallTimelineClip::Describe(Description<CallTimelineClip>& fields) {
    fields.Include<TimelineClip>()
        .Require("Call", &CallTimelineClip::Call)
        .Add("Argument", &CallTimelineClip::Argument);
}
std::unique_ptr<TimelineMixer> CallTrack::CreateMixer(TimelineDirector& director, SceneObject& object) const {
    return std::make_unique<CallMixer>(*this, director, object);
}

}  // namespace Engine
