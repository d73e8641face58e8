/*
 * Names the fields that make up a timeline's data, and works out which clips play at a given time
 * and with what weight.
 */
#include "engine/animation/Timeline.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Engine {

REGISTER_ASSET(Timeline, "story/timelines");

void TimelineClip::Describe(Description<TimelineClip>& fields) {
    fields.Add("Start", &TimelineClip::Start).Add("Length", &TimelineClip::Length);
}

void TimelineTrack::Describe(Description<TimelineTrack>& fields) {
    fields.Add("Object", &TimelineTrack::Object);
}

void Timeline::Describe(Description<Timeline>& fields) {
    fields.Require("Length", &Timeline::Length).Require("Tracks", &Timeline::Tracks);
}

int TimelineClipState::FirstPlayingIndex(const std::vector<TimelineClipState>& states) {
    auto playing = std::ranges::find_if(states, &TimelineClipState::IsPlaying);
    return playing == states.end() ? None : static_cast<int>(playing - states.begin());
}

// Only direct neighbours share the weight, which is why clips must be in order. With clips from 0
// to 4 and from 3 to 6, the time 3.25 gives the first (4 - 3.25) / (4 - 3) = 0.75 and the second
// 0.25.
void TimelineTrack::FillClipStates(double time, std::vector<TimelineClipState>& states) const {
    states.assign(ClipCount(), {});
    for (std::size_t i = 0; i < states.size(); ++i) {
        const TimelineClip& clip = Clip(i);
        // The end is exclusive: where one clip ends as the next starts, only the next plays. A
        // clip of length 0 never plays.
        if (!clip.Contains(time)) continue;
        double weight = 1;
        if (i > 0 && Clip(i - 1).End() > clip.Start)
            weight = std::min(weight, (time - clip.Start) / (Clip(i - 1).End() - clip.Start));
        if (i + 1 < states.size() && Clip(i + 1).Start < clip.End())
            weight = std::min(weight, (clip.End() - time) / (clip.End() - Clip(i + 1).Start));
        states[i] = {true, time - clip.Start, static_cast<float>(weight)};
    }
}

}  // namespace Engine
