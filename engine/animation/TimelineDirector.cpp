/*
 * Moves a timeline's time on each frame and lets one mixer per track apply it. The mixers are made
 * on the first frame that plays, and kept until the timeline is replaced or the component
 * destroyed. Only `OnFrame` applies the time, so `SetTime` shows nothing while the director is
 * stopped.
 */
#include "engine/animation/TimelineDirector.h"

#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {

REGISTER_COMPONENT(TimelineDirector);

void TimelineDirector::Describe(Description<TimelineDirector>& fields) {
    fields.Add("Camera", &TimelineDirector::Camera)
        .Add("Speed", &TimelineDirector::Speed)
        .Add("Timeline", &TimelineDirector::_timeline);
}

void TimelineDirector::SetTimeline(std::shared_ptr<const Timeline> timeline) {
    // Mixers refer to tracks that the timeline owns, so they must go before it does.
    _playingTracks.clear();
    _timeline = std::move(timeline);
    _time = 0;
}

void TimelineDirector::SetTime(double time) { _time = std::clamp(time, 0.0, Duration()); }

void TimelineDirector::OnFrame() {
    if (!_isPlaying || !_timeline) return;
    if (_playingTracks.empty()) {
        // The time stays as it is on this frame, so that the starting moment is shown too.
        for (const auto& track : _timeline->Tracks) Begin(*track);
        std::ranges::stable_partition(_playingTracks,
                                      [](const PlayingTrack& playing) { return playing.Track->MovesTime(); });
    } else {
        SetTime(_time + Clocks::Current().Delta() * Speed);
    }
    ProcessTracks();
    // Checked last, so that the tracks still see the final time, which `SetTime` has limited to
    // `Duration`.
    if (_time >= Duration()) _isPlaying = false;
}

void TimelineDirector::Begin(const TimelineTrack& track) {
    try {
        SceneObject* object = track.Object.empty() ? &Object() : Object().Find(track.Object);
        if (!object) throw std::runtime_error("it isn't there");
        _playingTracks.push_back({&track, track.CreateMixer(*this, *object)});
    } catch (const std::exception& error) {
        Log::Error("A timeline can't move '" + track.Object + "': " + error.what());
    }
}

void TimelineDirector::ProcessTracks() {
    for (const PlayingTrack& playing : _playingTracks) {
        // Reads `_time` anew for each track, as the one before may have changed it.
        playing.Track->FillClipStates(_time, _clipStates);
        playing.Mixer->ProcessFrame(_clipStates);
    }
}

}  // namespace Engine
